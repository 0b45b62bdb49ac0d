#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace kestrava {

/// The place of the moving picture behind most screens, and a register of addresses for it.
class BackgroundVideo : public View {
public:
    static inline Ref<BackgroundVideo> instance;
    static inline PerRun<std::string> UriDefault;
    static inline PerRun<int> Focused{-1};  // the key in use

    Ref<RawImage> image;  // shows the film

    static void AddUri(int key, std::string uri);  // throws for a key that is there
    // False when there is no such key.
    static bool ReplaceUri(int key, std::string uri);
    static bool RemoveUri(int key) { return uris_.erase(key) > 0; }
    static std::optional<std::string> FindUri(int key);
    static void ClearUris();  // the default one too

    void OnBuild() override;
    void OnDestroy() override { Focused = -1; }

private:
    static inline PerRun<std::map<int, std::string>> uris_;
};

}
