#pragma once

#include "app/frame/Scene.h"
#include "features/music/MusicPreviewAssist.h"
#include "orrery/base/OrderedMap.h"
#include "orrery/scene/Timer.h"
#include "world/schema/Enumerations.h"

namespace kestrava {

class SelectMusicView;

/// The player chooses a song and how hard it is to be, and sets off for the stage.
class SelectMusicScene : public based::Scene {
public:
    enum class STATE {
        TakeHeadphone,
        PopupStore,
        Help,
        LoadingData,
        Wait,
        WaitDone,
        InstallCheck,
        LoadRankData,
        GoToIngame
    };
    enum class TOAST_MESSAGE_TYPE { INVALID_SELECT, NOT_AVAILABLE_DATA, INVALIED_FAVORITE_DATA };

    void PlayPreview() { preview.PlayPreview(); }
    void StopPreview() { preview.StopPreview(); }
    /// For whoever has ended the rehearsal from outside.
    void RehearsalToggleSetup();

    void Refresh() override;

    /// For what is asked on the way to the songs: it waits until the screen's own popups have been seen.
    static void WhenReady(Callback ask);
    /// Says that there is no headphone, and leads to the store. Not after one has come as a gift.
    static void OfferHeadphones();

protected:
    // What the star league does in another way.
    virtual void SetStateHelp();
    virtual void SetStateLoadingData();
    virtual void SetStateLoadRankData();
    virtual void SetDifficult(Difficult difficult);
    virtual void UpdateSlots();
    virtual void UpdateMusicList();
    virtual void SelectMusic(int16_t musicCode, bool force, bool isTween);
    virtual void OnUpdateUserInfo();
    virtual void OnStart();
    virtual void OnStep(int way);
    virtual void OnChangeMusic(int /*index*/) {}
    virtual void OnRewardInfo() {}

    void OnOpen() override;
    void OnClose() override;
    void OnUpdate() override;
    void OnBack() override;

    void SetStateWaitDone();
    void OnUpdateCardInfo();
    bool IsBrowsing() const;  // it has loaded, and no stage is about to begin
    void SetStateInstallCheck();
    void FetchStreamedSong(Callback then);  // where songs are not installed, but fetched for each stage
    void ConsumeTickets(int count);         // on the top bar; the stage then begins

    Ref<SelectMusicView> sceneView;
    MusicPreviewAssist preview;

private:
    // Opening, and the choice (SelectMusicScene.cpp).
    void BindEvents();
    void Subscribe();
    void ShowPlaces();  // in the leagues
    void OnFavoritesLoaded(int code);
    /// What a link has named, the mission's song, what the player has chosen last, or the first.
    void ChooseSong();
    void FollowLink();
    int16_t SelectGroup(int16_t groupCode);
    void SelectFirstMusic();
    void ShowSelection();
    void DeselectMusic(bool stopMusic);
    void OpenFolders(std::optional<int> folderTag);
    void OnSelect(int index);
    void SelectFolder(int index, bool open, int way = 1);
    void OnDifficult(int index);
    void SetDifficultToggle();
    void OnStoreView(bool isShow) {
        RehearsalToggleSetup();  // the store ends a rehearsal
        isShow ? StopPreview() : PlayPreview();
    }

    // What the list and the panels show (SelectMusicSceneData.cpp).
    void ShowRecords(const Ptr<MusicEntry>& music);
    void OnFavorite(bool isFavorite);

    // The order of the list (SelectMusicSceneSorting.cpp).
    static int GetActiveSortIndex();
    static OrderedMap<int, std::string> SortTexts();
    void OnApplySort(int code, bool isShow);  // -1: the one in force
    void OnSort(bool isShow);
    void SortToDefault();
    void SortEmptyListToDefault();
    bool OnFavoriteToggle(bool playFxOff, bool doAnimation);
    void OnSortType(int type);
    void OnFavoriteSelect(int index);
    void OpenSortPopup(int index);
    void UpdateSortControls();
    static void ShowToastMessage(TOAST_MESSAGE_TYPE type);

    // The start, and the buttons that lead elsewhere (SelectMusicSceneButtons.cpp).
    void LoadRankAndGo();
    void SetStateGoToIngame();
    void RefreshChallenge();
    void OnChallenge();
    void AskToGiveUpChallenge();
    void OnRehearsal(int isOn);
    void SetRehearsal(bool isOn);
    void OnRefreshCollect();
    void RefreshCollectEvent();
    void OnCollectEvent();
    void OnInfo();
    void OnSelectGroup();
    void OnFirst();

    Timer greeting_;
    Callback waiting_;  // see WhenReady
};

}
