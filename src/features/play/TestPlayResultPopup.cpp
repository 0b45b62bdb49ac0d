#include "features/play/TestPlayResultPopup.h"

#include "orrery/base/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<TestPlayResultPopup> testPlayResultPopup{
    "TestPlayResultPopup",
    {
        {"OnClick", &TestPlayResultPopup::OnClick},
    },
};

void TestPlayResultPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    score->text = Format("{0:N0}", params.score);
    combo->text = std::to_string(params.tally.ComboCountMax);
    for (size_t judge = 0; judge < counts.size(); ++judge)
        counts.at(judge)->text = std::to_string(params.tally.JudgementCount.at(judge));
}

}
