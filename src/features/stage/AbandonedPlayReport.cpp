#include "features/stage/AbandonedPlayReport.h"

#include "client/Client.h"
#include "data/VersionControl.h"
#include "features/music/MusicEntry.h"
#include "features/play/rules/IngameStage.h"
#include "features/stage/StageResults.h"
#include "foundation/JsonRequest.h"
#include "foundation/ProjectInfo.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "native/SeqSequencer.h"
#include "orrery/base/files/Settings.h"

namespace kestrava {

AbandonedPlayReport AbandonedPlayReport::Of(const IngameStage& stage, bool isSurrender) {
    using enum Note::JUDGEMENT;
    const Note::Counts& counts = stage.Counts().JudgementCount;
    const int score = stage.Score().CalcIngameScore().score;
    return {.owner = Client::userObjectID(),
            .name = std::string(ProjectInfo::ETCInfo::SHORT_PROJECT_NAME),
            .musicID = GameControl::SelectedMusic()->Code(),
            .difficult = int(GameControl::SelectedDifficult()),
            .deadTime = int(stage.Sequencer().Sec()) / 30,
            .combo = stage.Counts().ComboCountMax,
            .good = counts[Good],
            .miss = counts[Miss],
            .perfect = counts[Perfect],
            .sPerfect = counts[SuperPerfect],
            .score = score + GameControl::Results::BonusOn(score),
            .surrender = isSurrender,
            .env = VersionControl::SERVERTYPE_NAME.at(size_t(VersionControl::ServerType()))};
}

void AbandonedPlayReport::Send() const {
    const std::string address = Settings::Text("report.address");
    if (address.empty()) return;
    using namespace OrreryExtension;
    const RequestData request(address + "/add", ToJson(*this).ToString(), [](const ResponseData&) {});
    CoroutineTaskManager::AddTask(OrreryWebRequestFromJson(request, HeaderType::Normal));
}

}
