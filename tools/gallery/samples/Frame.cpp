#include "app/frame/EntryView.h"
#include "app/frame/TitleView.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/TopViewControl.h"
#include "app/view/parts/EmblemInfo.h"
#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"
#include "features/services/ExitAssist.h"
#include "foundation/SceneType.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

static TitleView& OpenTitle(Easel& easel) {
    TopViewControl::Instance()->UpdateScene(SCENE_TYPE::Title);
    EmblemInfo::BuildEmblemsRuntime(nullptr);
    easel.pilot.WaitUntil(EmblemInfo::IsLoaded);
    TitleEmblemView::Paths emblems;
    for (const Ptr<EmblemInfo>& emblem : EmblemInfo::OrderList) emblems.push_back(emblem->GetDownloadPath());

    TitleView& title = easel.Open<TitleView>("Scenes/TitleScene");
    title.ShowIntro(emblems);
    title.ShowVersion(VersionControl::VersionStringDistribution());
    easel.pilot.Advance(1);
    return title;
}

static const Sample frameSamples[] = {
    {"Scenes/EntryScene",
     [](Easel& easel) {
    easel.Open<EntryView>("Scenes/EntryScene").SetPlaying(true);
    easel.pilot.Advance(0.6f);
}},
    {"Scenes/EntryScene#partner",
     [](Easel& easel) {
    easel.Open<EntryView>("Scenes/EntryScene").SetPlaying(true);
    easel.pilot.WaitFor("Partner");
}},
    {"Scenes/TitleScene", [](Easel& easel) { OpenTitle(easel).ShowMain(); }},
    {"Scenes/TitleScene#terms",
     [](Easel& easel) {
    OpenTitle(easel).ShowTerms(LocaleControl::GetString(200103004), "ic-doc", "ic-doc");
    easel.pilot.Tap("Terms/Tick");
}},
    {"Scenes/TitleScene#loading",
     [](Easel& easel) {
    TitleView& title = OpenTitle(easel);
    title.ShowLoading(TitleView::LOADING_TYPE::Download);
    title.UpdateLoadingGauge(0.456f);
    title.tip->Setup(0, 0, ViewControl::GetLoadingTip);
}},
    {"Scenes/TitleScene#download put off", [](Easel& easel) { OpenTitle(easel).ShowWaiting(); }},
    {"Custom/Popup_Exit", [](Easel&) { ExitAssist::Open(); }},
    {"System/Popup_Server",
     [](Easel& easel) {
    ViewControl::OpenSeverPopup(nullptr);
    easel.pilot.Tap("Servers/Review");
}},
    {"System/Popup_Debug_3Text",
     [](Easel&) {
    ViewControl::OpenDebugPopup("The table of songs could not be read.", "msd.bin: row 12: wanted a number",
                                VersionControl::Config().ToString());
}},
};

}
