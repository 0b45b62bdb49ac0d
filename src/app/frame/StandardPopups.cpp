/*
 * Builds the game's ready-made popups from text codes, from rows of the popup table or from plain
 * strings, and opens them through ViewControl. Most go through a few helpers: OpenThen for a
 * notice with a simple follow-up, OpenQuestion for one whose answer matters, and OpenProblem for
 * errors. On the way the helpers settle whether the popup lies in front, whether the loading
 * indicator ends and how the player may close it. Popups taken from the table may be absent there,
 * and then the follow-up runs without a popup and the returned Ref is empty.
 */
#include "app/view/ViewControl.h"

#include "app/frame/UriExecuteControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/popups/ServerPopup.h"
#include "client/Client.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/LocalePopupControl.h"
#include "native/SystemControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/stage/Platform.h"

namespace kestrava {

namespace {

using Params = Popup::Params;
using Done = StandardPopups::Done;
using Loading = StandardPopups::Loading;
using Refusal = StandardPopups::Refusal;

constexpr const char* notice = "System/Popup_Notice_1Btn";
constexpr const char* question = "System/Popup_Notice_2Btn";
constexpr PopupTexts storeDetail{.icon = 63201001, .title = 63202001, .ok = 63204001};

// For popups whose answer does not matter: WhenClosed wraps the plain callback in the form that
// OpenPopup expects.
Ref<Popup> OpenThen(const char* layout, Params params, Done callback) {
    return ViewControl::OpenPopup(layout, StandardPopups::AboveIndicator(std::move(params)),
                                  ViewControl::WhenClosed(std::move(callback)));
}

Ref<Popup> OpenQuestion(Params params, StandardPopups::ResultCallback callback) {
    const auto pass = [callback](const Ref<Popup>&, const Popup::Result& result) { callback(result); };
    return ViewControl::OpenPopup(question, StandardPopups::AboveIndicator(std::move(params)), pass);
}

Ref<Popup> OpenProblem(const PopupTexts& texts, Params params, Loading loading, Refusal refusal,
                       Popup::OnResultCallback callback) {
    // Ended before the popup opens. With another value of `loading` the indicator stays, and
    // InFront puts the popup above it.
    if (loading == Loading::Ends) LoadingIndicator::Complete();
    // The texts choose the layout: a cancel code other than 0 needs the one with two buttons.
    return ViewControl::OpenPopup(texts.cancel ? "System/Popup_Exception_2Btn" : "System/Popup_Exception_1Btn",
                                  StandardPopups::InFront(std::move(params), refusal), std::move(callback));
}

Params WithSecondLine(const PopupTexts& texts, std::string line) {
    Params params = texts.ToParams();
    // The popup's own message moves into the first line of the list, and `message` is left empty
    // so that the text is not given twice.
    params.messageList = {std::exchange(params.message, ""), std::move(line)};
    return params;
}

Params WithMessage(const PopupTexts& texts, std::string message) {
    Params params = texts.ToParams();
    params.message = std::move(message);
    return params;
}

/// When the table lacks a popup, its caller goes on as if it had been closed.
Ref<Popup> Skip(const Done& callback) {
    callback();
    return {};
}

}

void PopupTexts::Fill(Params& params) const {
    // Code 0 stands for "no text" and is not looked up, so a PopupTexts can leave out what its
    // popup does not need.
    const auto text = [](int code) { return code ? LocaleControl::GetString(code) : ""; };
    params.icon = text(icon);
    params.title = text(title);
    params.message = text(message);
    params.btnOkText = text(ok);
    params.btnCancelText = text(cancel);
}

Params StandardPopups::InFront(Params params, Refusal refusal) {
    params.foremost = true;
    // ByButton closes both side ways out, the back key and the X, so the player has to press one
    // of the buttons. Otherwise both are open.
    params.backBtnLock = refusal == Refusal::ByButton;
    params.useBtnX = !params.backBtnLock;
    return params;
}

Params StandardPopups::AboveIndicator(Params params) {
    // Keeps a flag that is already set. SceneControl gives the back key to no ordinary popup while
    // the indicator is active, but a foremost one still gets it. The indicator is looked at once,
    // when the popup opens.
    params.foremost |= LoadingIndicator::IsOne() || LoadingIndicator::IsTwo();
    return params;
}

Ref<Popup> StandardPopups::Notice::operator()(Done callback) const {
    return OpenThen(notice, texts.ToParams(), std::move(callback));
}

Ref<Popup> StandardPopups::Question::operator()(ResultCallback callback) const {
    return OpenQuestion(texts.ToParams(), std::move(callback));
}

Ref<Popup> StandardPopups::ListedNotice::operator()(Done callback) const {
    const std::optional<Params> params = ViewControl::MakeSimplePopupParam(code);
    return params ? OpenThen(notice, *params, std::move(callback)) : Skip(callback);
}

Ref<Popup> StandardPopups::Problem::operator()(Popup::OnResultCallback callback) const {
    return OpenProblem(texts, texts.ToParams(), loading, refusal, std::move(callback));
}

Ref<Popup> StandardPopups::CodedProblem::operator()(int code, Popup::OnResultCallback callback,
                                                    const std::string& comment) const {
    // The code goes into a listed text, and a comment, if there is one, follows on a line of its
    // own. Code 12 with the comment "abc" gives the text with 12 in it, a line break and "abc".
    const std::string line =
        FormatOrLog(LocaleControl::GetString(630000129), code) + (comment.empty() ? "" : "\n" + comment);
    return OpenProblem(texts, WithSecondLine(texts, line), loading, refusal, std::move(callback));
}

Ref<Popup> StandardPopups::CodedProblem::operator()(int code, Done callback, const std::string& comment) const {
    // The wrapped callback has the result type, so this calls the overload above and not itself.
    return (*this)(code, ViewControl::WhenClosed(std::move(callback)), comment);
}

Ref<Popup> StandardPopups::HttpProblem::operator()(const std::string& status, Popup::OnResultCallback callback) const {
    return OpenProblem(texts, WithSecondLine(texts, Format("(HTTP STATUS:{0})", status)), loading, refusal,
                       std::move(callback));
}

Ref<Popup> StandardPopups::OpenBuyFailedByExceptPopup(Done callback) {
    // Without a callback the game starts anew once the notice is closed.
    return Notice{{62301001, 62302001, 62303001, 62304001}}(callback ? callback : Method<&SystemControl::Reset>());
}

Ref<Popup> StandardPopups::OpenStoreDetailPopup(const std::string& text, Done callback) {
    return OpenThen(notice, WithMessage(storeDetail, text), std::move(callback));
}

Ref<Popup> StandardPopups::OpenPopupStoreDetailPopup(const std::string& text, Done callback) {
    // The message is hidden right after opening and shown again by the last callback, when the
    // popup has its size, so the player does not see it jump. That callback must come after
    // OpenPopup has returned, or the message would stay hidden.
    const Ref<Popup> popup = ViewControl::OpenPopup(notice, New<Params>(WithMessage(storeDetail, text)),
                                                    ViewControl::WhenClosed(std::move(callback)), {},
                                                    [](const Ref<Popup>& sized) { sized->SetVisibleMessage(true); });
    if (popup) popup->SetVisibleMessage(false);
    return popup;
}

Ref<Popup> StandardPopups::OpenPointRewardItemDetail(int messageCode, Done callback) {
    return Notice{{40701001, 181470002, messageCode, 21600000}}(std::move(callback));
}

Ref<Popup> StandardPopups::OpenInventoryFullPopup(Done callback) {
    const PopupTexts texts{.icon = 100601001, .title = 100602001, .message = 100603001, .ok = 100604001};
    return OpenThen("Custom/Popup_Inventory_Full", texts.ToParams(), [callback] {
        // Cleared before the callback, so that whatever it starts no longer finds the inventory
        // marked as too full.
        Client::exceedMaxCardInventory = false;
        callback();
    });
}

Ref<Popup> StandardPopups::OpenSelectCardFullPopup(Done callback) {
    return Problem{{100601001, 100602001, 21704023, 100604001}}(ViewControl::WhenClosed(std::move(callback)));
}

Ref<Popup> StandardPopups::OpenLiveThemeLivePhotoLoadFailPopup(Done callback) {
    std::optional<Params> params = ViewControl::MakeSimplePopupParam(99);
    if (!params) return Skip(callback);
    // Set here because the table's row does not decide it; the popup lies in front whether or not
    // an indicator is active.
    params->foremost = params->useBlind = true;
    return OpenThen("System/Popup_Notice_Blind_1Btn", *params, std::move(callback));
}

Ref<Popup> StandardPopups::OpenUnAvailableCard(Answered callback) {
    const std::optional<Params> params = ViewControl::MakeSimplePopupParam(100);
    // A missing row counts as the answer "no", so the caller always gets one.
    return params ? ViewControl::OpenNoticePopup(*params, callback) : Skip([callback] { callback(false); });
}

Ref<Popup> StandardPopups::OpenDuplicateItemInfoPopup(const std::vector<std::string>& texts, ResultCallback callback) {
    constexpr int code = 98;
    std::optional<Params> params = ViewControl::MakeSimplePopupParam(code);
    if (!params) return Skip([callback] { callback(Popup::Result()); });
    const Ptr<LocalePopupControl::Data> listed = LocalePopupControl::Find(code);
    // One line for each text, then the closing part without a line break before it. For "A" and
    // "B" the listed message is followed by a line with A, a line with B and, directly after that,
    // message 2.
    for (const std::string& text : texts) params->message += "\n" + FormatOrLog(listed->GetMessage(1), text);
    params->message += listed->GetMessage(2);
    // The row's first button becomes the cancel button, and its second takes the place of OK. The
    // exchange does both without losing the first text.
    params->btnCancelText = std::exchange(params->btnOkText, listed->GetButton(1));
    return OpenQuestion(*params, std::move(callback));
}

Ref<Popup> StandardPopups::OpenArenaIsNotProgress(const std::string& message, Done callback) {
    // The answer is ignored: either button leads on.
    return ViewControl::OpenLocalePopup(82, message, [callback](bool) { callback(); });
}

Ref<Popup> StandardPopups::OpenArenaEnterEndTimePopup(Done callback) {
    return ViewControl::OpenLocalePopup(78, [callback](bool) { callback(); });
}

Ref<Popup> StandardPopups::OpenTryLoginTooMuchTime() {
    LoadingIndicator::Complete();
    std::optional<Params> params = ViewControl::MakeSimplePopupParam(1001);
    // The game quits even when the table has no text to explain it.
    if (!params) return Skip(Method<&SystemControl::Quit>());
    // The back key counts as OK here, so it leads to the same end as the button.
    params->foremost = params->backBtnIsOk = true;
    return OpenThen(notice, *params, Method<&SystemControl::Quit>());
}

Ref<Popup> StandardPopups::OpenAssetDataUpdatedPopup(Popup::OnResultCallback callback) {
    HideTopViewAndLobbyButton();
    return Problem{{121501001, 121502001, 121503001, 121504001}, Loading::Ends}(std::move(callback));
}

Ref<Popup> StandardPopups::OpenLoginRestriction(const NetworkHandler& handle, Popup::OnResultCallback callback) {
    Log::Info("ViewControl - OpenLoginRestriction");
    const bool isForATime = handle.code() == ResponseCode::LOGIN_RESTRICTION;
    const PopupTexts texts{
        .icon = 120601001, .title = 40104023, .message = isForATime ? 40104021 : 40104022, .ok = 40104024};
    // The server may send the term as text or as another value. It is cut at the first point, so
    // "12:30:05.123" is shown as "12:30:05"; without a point, find gives npos and the whole text
    // stays.
    const std::string term = handle.result().IsText() ? handle.result().AsText() : handle.result().ToString();
    Params params = texts.ToParams();
    params.message = FormatOrLog(params.message, term.substr(0, term.find('.')));
    return OpenProblem(texts, std::move(params), Loading::Ends, Refusal::ByButton, std::move(callback));
}

Ref<Popup> StandardPopups::OpenClientUpdatedPopup() {
    LoadingIndicator::Complete();
    const PopupTexts texts{.icon = 123101001, .title = 123102001, .message = 123103001, .ok = 123104001};
    return OpenThen("System/Popup_Exception_1Btn_Long", InFront(texts.ToParams(), Refusal::ByButton), [] {
        // The page opens before the game quits, as nothing could open it afterwards. With an empty
        // address the game just quits.
        const std::string address = LocaleControl::GetString_BuiltIn(202);
        if (!address.empty()) orrery::Platform::OpenUrl(UriExecuteControl::AddressOf(address));
        SystemControl::Quit();
    });
}

Ref<Popup> StandardPopups::OpenNoProgramPopup(const std::string& address) {
    Params params = PopupTexts{.icon = 630000210, .title = 630000223, .message = 630000224, .ok = 21600000}.ToParams();
    // Leaves out the parameters: "name?id=5" is shown as "name", and an address without a question
    // mark is shown whole.
    params.message = FormatOrLog(params.message, address.substr(0, address.find('?')));
    params.foremost = true;
    return OpenThen(notice, params, {});
}

Ref<Popup> StandardPopups::OpenSeverPopup(ServerPicked callback) {
    Params params;
    params.title = "Server";
    params.btnOkText = "OK";
    params.useBtnX = false;
    params.backBtnLock = true;  // the start waits for the answer
    return ViewControl::OpenPopup("System/Popup_Server", params, [callback](const auto& popup, const auto& result) {
        // An answer other than OK does not reach the caller, so a start that waits for the
        // callback goes on waiting.
        if (!result.isOk) return;
        // The layout must carry a ServerPopup, or the cast throws. The choices are read from the
        // popup itself, since the result says no more than which way it was closed.
        const auto& picker = dynamic_cast<const ServerPopup&>(*popup);
        callback(int(picker.SelectServer()), picker.ServerUrlText(), picker.RankingUrlText(), picker.CheckInfo());
    });
}

Ref<Popup> StandardPopups::OpenDebugPopup(const std::string& text1, const std::string& text2, const std::string& text3,
                                          Popup::OnResultCallback callback) {
    LoadingIndicator::Complete();
    // Logged as well, so that the three texts outlast the popup.
    Log::Warning(Format("DEBUG_ERROR:\ntext1:\n{0}\ntext2:\n{1}\ntext3:\n{2}", text1, text2, text3));
    Params params;
    params.icon = "icon_fail";
    params.title = "DEBUG ERROR";
    params.messageList = {text1, text2, text3};
    params.btnOkText = "EXIT";
    return ViewControl::OpenPopup("System/Popup_Debug_3Text", params, std::move(callback));
}

}
