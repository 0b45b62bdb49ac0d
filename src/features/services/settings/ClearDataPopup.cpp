#include "features/services/settings/ClearDataPopup.h"

#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ClearDataPopup> clearDataPopup{"ClearDataPopup"};

std::string ClearDataPopup::GetMemorySize(int64_t bytes) {
    constexpr double kilo = 1 << 10, mega = 1 << 20, giga = 1 << 30;
    const auto size = double(bytes);
    if (size > giga) return Format("{0:F2} GB", size / giga);
    if (size > mega) return Format("{0:F0} MB", size / mega);
    if (size > kilo) return Format("{0:F0} KB", size / kilo);
    return Format("{0} B", bytes);
}

void ClearDataPopup::OnBuildContents() {
    CacheClearPopup::OnBuildContents();
    const auto* const sized = dynamic_cast<const Params*>(&GetParam());
    memoryBase->SetActive(sized);
    if (sized) clearMemoryText->text = GetMemorySize(sized->clearMemorySize);
}

bool ClearDataPopup::OnClickOverride(GameObject& clicked) {
    return memoryBase->IsActive() || CacheClearPopup::OnClickOverride(clicked);
}

}
