#pragma once

#include "app/view/View.h"
#include "orrery/base/Listeners.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/controls/ScrollRect.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Tasks.h"
#include "widgets/canvas/ButtonCache.h"
#include "widgets/canvas/RectCulling.h"

#include <any>

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A window over the scene that tells its opener once how it was closed. ViewControl::OpenPopup opens one.
/// A popup of its own derives from this class and from System/Popup_Notice_1Btn.xml, and fills in its parts:
///
///     void StorePopup::OnBuildContents() {
///         Popup::OnBuildContents();
///         price->text = GetParam<Params>().price;
///     }
class Popup : public View {
public:
    /// What OK stands for. Gold pays and red deletes; a price that the player lacks is plain. Enter presses none of
    /// them.
    enum class OkLook { AsLaidOut, Pays, CannotPay, Deletes };

    struct Params {
        virtual ~Params() = default;

        std::string icon;  // of the title bar: "ic-warn"
        std::string title;
        std::string message;
        std::vector<std::string> messageList;  // instead of `message`, one for each slot
        Ptr<Texture> imageTexture;
        Vec2 imageTextureScale{1, 1};
        bool imageTextureNativeSize = false;
        std::string btnOkText;  // a button without text is left out,
        std::string btnCancelText;
        OkLook okLook = OkLook::AsLaidOut;
        bool btnOkIsImage = false;  // unless it is a picture
        bool btnCancelIsImage = false;
        bool useBlind = false;
        bool useBtnX = true;
        bool hideScene = true;
        bool backBtnIsOk = false;
        bool backBtnLock = false;
        float contentsHeight = 0;  // 0: as the layout says
        bool foremost = false;     // in front of the overlays too
        bool recycle = true;       // once closed, it waits a moment to be opened again
        std::any extraData;
        Ptr<DownloadPath> imagePath;  // for popups that fetch a picture
    };

    struct Result {
        virtual ~Result() = default;
        virtual void Clear();  // what was chosen and typed stays

        bool isOk = false;
        bool isX = false;
        bool isUserAction = false;  // a click, not the back key or code
        Ref<Button> button;
        int selectedButtonIndex = 0;
        std::vector<std::string> userData;
    };

    /// The popup is absent when it could not be loaded.
    using OnResultCallback = Delegate<void(const Ref<Popup>& popup, const Result& result)>;
    using OnLoadedCallback = Delegate<void(const Ref<Popup>& popup)>;
    using OnResultEndFrameCallback = OnLoadedCallback;

    static constexpr int SCREEN_LOCK = 7771;
    static constexpr float recycleTime = 0.1f;

    // All popups (PopupLayer.cpp).

    /// True when a popup begins to hide the scene, false when that popup stops.
    static inline PerRun<Listeners<void(bool)>> OnPopupShowEvents;
    static inline PerRun<std::string> CloseSound, CancelSound, DecideSound, SelectSound;

    /// A new one of that layout, or one that was just closed. Absent when there is no such popup, or no PopupRoot.
    static Ref<Popup> Load(const std::string& popName, bool foremost = false);
    /// Those that are open or wait to be opened again, the latest last.
    static std::vector<Ref<Popup>> Opened();
    static int OpenCount() { return int(Opened().size()); }
    static Ref<Popup> Focused();  // the one in front: it gets the back key
    static bool IsShown() { return IsActive() && OpenCount() > 0; }
    /// While they are switched off, popups open as ever, but nobody sees them.
    static bool IsActive();
    static void SetActive(bool active);
    static bool ScreenLocked();
    static void UpdateScreenLock(bool locked);
    static void CloseAll(bool isAbort);  // with `isAbort` nobody is called back
    static void DoDestroyAllRecycles();
    static void Purge();
    static void SetupStatus() { Purge(); }

    // One opening (Popup.cpp).

    void Open(Ptr<Params> params, OnResultCallback resultCallback = {}, OnLoadedCallback loadedCallback = {},
              OnResultEndFrameCallback resultEndFrameCallback = {}, bool forceRemoveUnusedAndGC = false);
    void Close();
    void OnOk();
    void OnX();
    void Abort();  // closes without calling back
    /// What to do instead when this opening is aborted or destroyed.
    void WhenAborted(Delegate<void()> then) {
        if (isOpened_) abortCallback_ = std::move(then);  // it may have answered while it was being opened
    }
    /// Aborts this opening, and no later one of the same popup.
    Delegate<void()> Aborter();
    bool IsOpened() const { return isOpened_; }
    /// Whether the player sees it and can use it now: no other popup lies over it, and no loading indicator.
    bool IsInFront() const;
    bool HidesScene() const { return hidesScene_; }
    void NoteSeen();  // by its root, each frame
    /// `undo` is called when this opening ends, after OnClose.
    void UntilClose(Delegate<void()> undo) { undo_.push_back(std::move(undo)); }

    /// While it is locked, the back key and its three standard buttons do nothing. Each opening begins unlocked.
    void SetLocked(bool isLocked);
    bool IsLocked() const { return isLocked_; }
    /// Locks it until that clip has ended, and then goes on, unless it has been closed.
    void LockWhilePlaying(const Ref<Animation>& animation, Delegate<void()> then = {});

    void Show() override;  // also clears the result
    void Hide() override;
    void Refresh() override { OnRefresh(); }

    /// As the class that this popup expects; throws when the opener gave another.
    template <class T = Params>
    T& GetParam() const {
        return As<T>(*paramBuffer_);
    }
    template <class T = Result>
    T& GetResult() const {
        return As<T>(*result_);
    }
    bool IsOK() const { return result_->isOk; }
    bool IsX() const { return result_->isX; }
    void ClearResult() { result_->Clear(); }

    void OnBuild() final;     // once in its life: see OnAwake and OnBuildContents
    void OnStart() override;  // builds; one that overrides it calls it last
    void OnDestroy() override;

    OnResultCallback ResultCallback;

    // The standard parts (PopupContents.cpp). The layout may leave each of them out.

    std::string TitleString() const;
    void SetTitleString(std::string text);
    std::string MessageString(int index = 0) const;
    void SetMessageString(std::string text) { SetMessageString(0, std::move(text)); }
    void SetMessageString(int index, std::string text);
    Ref<Text> GetMessageText(int index) const;
    void ClearMessages();
    void SetVisibleMessage(bool visible);  // title and message keep their room
    void SetImage(Ptr<Texture> texture, Vec2 scale = {1, 1});
    void SetBtnOkString(std::string text);
    void SetBtnCancelString(std::string text);
    void SetContentsWidth(float width);
    void SetContentsHeight(float height);
    void HidePopupBase();
    void ShowPopupBase();
    static Skin GetCashSprite(int cashType);  // diamond, points, headphone, coin, arena coin, mic

    /// Every button of a popup calls this: `click="OnClick(self)"`.
    virtual void OnClick(Button& button);
    void OnClickObject(GameObject& object);
    virtual void OnBack();
    virtual void OnKeyDown(int) {}

    UICache popupBase{this, "popupBase"};  // all that is seen of it
    UICache touchLocked{this, "touchLocked"};
    UICache blindBase{this, "blindBase"};
    UICache contentsBase{this, "contentsBase"};  // the frame
    UICache titleBase{this, "titleBase"};
    Optional<Image> icon{this, "icon"};
    Optional<Text> title{this, "title"};
    UICache messageBase{this, "messageBase"};
    List<Optional<Text>> messageText{this, "messageText"};
    UICache imageBase{this, "imageBase"};
    Optional<RawImage> image{this, "image"};
    ButtonCache btnOk{this, "btnOk"};
    ButtonCache btnCancel{this, "btnCancel"};
    ButtonCache btnX{this, "btnX"};
    Optional<ScrollRect> scroller{this, "scroller"};
    UICache scrollArea{this, "scrollArea"};
    Field<float> scrollAreaEndPadding{this, "scrollAreaEndPadding"};
    Optional<RectCulling> culler{this, "culler"};
    Field<float> fixedHeight{this, "fixedHeight"};  // a higher message scrolls; 0: none does
    Field<float> wideWidth{this, "wideWidth"};      // for a narrow frame whose texts need more room

protected:
    virtual std::unique_ptr<Result> AllocResultType() const { return std::make_unique<Result>(); }
    virtual void OnAwake() {}        // once
    virtual void OnBuildContents();  // for each opening
    virtual void OnRefresh();
    virtual void OnClose() {}  // lets go of what the opening took
    /// Whether this click closes the popup. The back key counts as one on X, or on OK with `backBtnIsOk`.
    virtual bool OnClickOverride(GameObject&) { return true; }
    virtual void UpdateDragArea();
    virtual Task ResizeBackground();

private:
    template <class T, class Base>
    T& As(Base& record) const {
        if (T* found = dynamic_cast<T*>(&record)) return *found;
        throw std::invalid_argument(Describe() + " wants " + TypeName(typeid(T)) + ", not " + TypeName(typeid(record)));
    }

    void Build();
    void PlayOpening();
    void EndOpening();
    void Release();
    void AnswerWith(bool isOk);  // as the back key and other code do
    void CloseAs(bool isOk);
    void UpdateSceneCover();
    void ShowIcon(const std::string& name);
    void ShowOkLook(OkLook look);
    void FitWidth();
    Task UnlockAfter(Ref<Animation> animation, Delegate<void()> then);

    void Enter(bool foremost);
    void Leave();
    void Unregist();
    static Task DestroyUnlessReused(Ref<Popup> popup);

    Ptr<Params> paramBuffer_;
    std::unique_ptr<Result> result_;
    OnLoadedCallback loadedCallback_;
    Delegate<void()> abortCallback_;
    OnResultEndFrameCallback resultEndFrameCallback_;
    Ref<RunningTask> resizing_;
    Ref<RunningTask> recycling_;
    bool isForemost_ = false;  // in the layer in front of all overlays
    Ref<RunningTask> unlocking_;
    std::vector<Delegate<void()>> undo_;
    Vec2 contentsDefaultSize_;
    Skin defaultIcon_;
    int openings_ = 0;
    bool isStart_ = false;
    bool isOpened_ = false;
    bool isBuilt_ = false;
    bool wasSeen_ = false;  // in the last frame
    bool isLocked_ = false;
    bool owesOnClose_ = false;
    bool hidesScene_ = false;
    bool removesUnused_ = false;
};

}
