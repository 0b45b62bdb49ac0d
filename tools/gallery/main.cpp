// Draws every layout with sample data, in each language: one picture each, and contact sheets of them all.

#include "app/view/ViewControl.h"
#include "orrery/base/Files.h"
#include "orrery/base/Format.h"
#include "orrery/base/Strings.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/Layout.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Screen.h"
#include "tools/check/DataCheck.h"
#include "tools/gallery/ContactSheet.h"
#include "tools/gallery/Sample.h"
#include "tools/session/Session.h"

#include <iostream>

using namespace kestrava;

namespace {

constexpr const char* usage = R"(gallery [--language en,ja,zh-TW] [--into FOLDER] [NAME...]
Draws the layouts whose paths hold one of the names, or all, into build/gallery.
)";

struct Options {
    std::vector<std::string> languages{"en", "ja", "zh-TW"};
    Path folder = Folders::Project() / "build/gallery";
    std::vector<std::string> names;
};

std::optional<Options> ReadOptions(std::span<char*> arguments) {
    Options options;
    for (size_t i = 1; i < arguments.size(); ++i) {
        const std::string_view word = arguments[i];
        const bool hasValue = i + 1 < arguments.size();
        if (word == "--language" && hasValue) options.languages = Strings::Split(arguments[++i], ',');
        else if (word == "--into" && hasValue) options.folder = arguments[++i];
        else if (word.starts_with('-')) return {};
        else options.names.emplace_back(word);
    }
    return options;
}

using Show = Delegate<void(Easel&)>;

/// How to show a layout that has no sample; none when it shows nothing by itself.
Show AsItStands(const std::string& layout) {
    GameObject sleeping("Gallery");
    const GameObject& root = Layout::Open(layout, sleeping);
    if (!root.GetBelow<Graphic>() || layout == "Scenes/Game") return {};
    if (!root.Get<Popup>()) return [layout](Easel& easel) { easel.Open(layout); };
    return [layout](Easel&) { ViewControl::OpenPopup(layout, New<Popup::Params>()); };
}

std::map<std::string, Show> Subjects(const Options& options) {
    const auto isWanted = [&](const std::string& name) {
        const auto isIn = [&](const std::string& part) { return name.find(part) != name.npos; };
        return options.names.empty() || std::ranges::any_of(options.names, isIn);
    };
    std::map<std::string, Show> subjects;
    std::set<std::string> sampled;
    for (const Sample* sample : Sample::All()) {
        sampled.insert(sample->name.substr(0, sample->name.find('#')));
        if (isWanted(sample->name)) subjects[sample->name] = sample->show;
    }
    for (const std::string& layout : DataCheck::AllLayouts())
        if (isWanted(layout) && !sampled.contains(layout))
            if (Show show = AsItStands(layout)) subjects[layout + "#no sample"] = std::move(show);
    return subjects;
}

/// The stage, for all that is no scene itself; a widget gets the colour of a popup.
GameObject& AddCanvas(const std::string& subject) {
    GameObject& canvas = Scene::Root().AddChild("Gallery");
    canvas.Add<Canvas>().depth = -40;
    if (subject.starts_with("Scenes/")) return canvas;
    Image& ground = canvas.AddChild("Ground").Add<Image>();
    if (subject.starts_with("Widgets/")) ground.color = Palette::Named("dusk");
    else ground.sprite = Skin::Named("stage.jpg");
    return canvas;
}

Picture Draw(const std::string& subject, const Show& show, const std::string& language) {
    Easel::Resize(Canvas::design);
    Session game({.player = serving::Sample::Week, .language = language});
    const Ref<GameObject> canvas = AddCanvas(subject);
    const std::shared_ptr<void> cleanUp(nullptr, [canvas](void*) { DestroyImmediate(canvas); });
    Easel easel(game, *canvas);
    show(easel);
    for (int look = 0; look < 2; ++look) {  // backdrops take their picture in a frame that is drawn
        game.Frames();
        Screen::Screenshot();
    }
    game.Advance(0.5f);
    return Screen::Screenshot();
}

}

int main(int count, char** arguments) {
    const std::optional<Options> options = ReadOptions({arguments, size_t(count)});
    if (!options) {
        std::cerr << usage;
        return EXIT_FAILURE;
    }
    Session::Server();  // from here on, the home is not the player's
    const std::map<std::string, Show> subjects = Subjects(*options);
    std::vector<ContactSheet> sheets((subjects.size() + ContactSheet::lines - 1) / ContactSheet::lines,
                                     ContactSheet(int(options->languages.size())));
    int failures = 0;
    for (int column = 0; const std::string& language : options->languages) {
        Files::CreateFolder(options->folder / language);
        for (int index = 0; const auto& [name, show] : subjects) {
            try {
                const Picture picture = Draw(name, show, language);
                picture.Save(options->folder / language / (Strings::Replace(name, "/", "-") + ".png"));
                sheets[size_t(index / ContactSheet::lines)].Put(index % ContactSheet::lines, column, name, picture);
            } catch (...) {
                Log::Caught(name + " in " + language);
                ++failures;
            }
            ++index;
        }
        ++column;
    }
    for (size_t i = 0; i < sheets.size(); ++i)
        sheets[i].GetPicture().Save(options->folder / Format("sheet-{0:D2}.png", i + 1));
    std::cout << Format("{0} layouts on {1} sheets in {2}\n", subjects.size(), sheets.size(), options->folder);
    return failures || subjects.empty() ? EXIT_FAILURE : EXIT_SUCCESS;
}
