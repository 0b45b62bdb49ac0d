// Draws every layout with sample data, in each language: one picture each, and contact sheets of them all.
// It fails when one of them has a flaw.

#include "app/view/ViewControl.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/Layout.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Screen.h"
#include "tools/check/DataCheck.h"
#include "tools/gallery/ContactSheet.h"
#include "tools/gallery/Flaws.h"
#include "tools/gallery/Sample.h"
#include "tools/session/Session.h"

#include <iostream>

using namespace kestrava;

namespace {

constexpr const char* usage =
    R"(gallery [--language en,ja,zh-TW] [--size 1920x1080] [--beside PICTURE] [--into FOLDER] [--check] [NAME...]
Draws the layouts whose paths hold one of the names, or all, into build/gallery, and tells their flaws.
--beside puts that picture to the right of each, at full size. --check keeps no pictures.
)";

struct Options {
    std::vector<std::string> languages{"en", "ja", "zh-TW"};
    Path folder = Folders::Project() / "build/gallery";
    std::vector<std::string> names;
    Vec2 size = Canvas::design;
    Picture beside;
    bool keepsPictures = true;
};

std::optional<Options> ReadOptions(std::span<char*> arguments) {
    Options options;
    for (size_t i = 1; i < arguments.size(); ++i) {
        const std::string_view word = arguments[i];
        const bool hasValue = i + 1 < arguments.size();
        if (word == "--language" && hasValue) options.languages = Strings::Split(arguments[++i], ',');
        else if (word == "--into" && hasValue) options.folder = arguments[++i];
        else if (word == "--beside" && hasValue) options.beside = Picture::Load(arguments[++i]);
        else if (word == "--size" && hasValue) FromText(Strings::Replace(arguments[++i], "x", " "), options.size);
        else if (word == "--check") options.keepsPictures = false;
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
    ground.covers = true;
    return canvas;
}

std::vector<std::string> flaws;  // of the sample at hand

void NoteUnknownText(int code) { flaws.push_back(Format("there is no text {0}", code)); }

void NoteFailure(Log::Level level, const std::string& line) {
    if (level == Log::Level::Exception) flaws.push_back(line);
}

/// What the sample is about: a close-up, or else the foremost popup, or else all.
const GameObject& Foreground(const GameObject& canvas) {
    if (const Ref<GameObject> closeUp = canvas.Find("CloseUp")) return *closeUp;
    const Ref<Popup> popup = Popup::Focused();
    return popup && popup->IsOpened() ? popup->Object() : Scene::Root();
}

Picture Draw(const std::string& subject, const Show& show, const std::string& language, Vec2 size) {
    Easel::Resize(Canvas::design);
    Screen::SetSize(int(size.x), int(size.y));
    Session game({.player = serving::Sample::Week, .language = language});
    flaws.clear();  // at its start the game looks for texts that need not be there
    LocaleControl::Unknown.Add(Method<&NoteUnknownText>());
    const Ref<GameObject> canvas = AddCanvas(subject);
    const std::shared_ptr<void> cleanUp(nullptr, [canvas](void*) { DestroyImmediate(canvas); });
    Easel easel(game, *canvas);
    show(easel);
    for (int look = 0; look < 2; ++look) {  // backdrops take their picture in a frame that is drawn
        game.Frames();
        Screen::Screenshot();
    }
    game.Advance(0.5f);
    Picture picture = Screen::Screenshot();
    std::ranges::move(FindFlaws(Foreground(*canvas)), std::back_inserter(flaws));
    return picture;
}

Picture SideBySide(const Picture& left, const Picture& right) {
    Picture both(left.Width() + right.Width(), std::max(left.Height(), right.Height()));
    both.Copy(left, 0, 0);
    both.Copy(right, left.Width(), 0);
    return both;
}

/// Each kind of flaw once, however many copies of a template have it. Answers how many there were.
size_t TellFlaws(const std::string& sample) {
    std::set<std::string> told;
    for (const std::string& flaw : std::exchange(flaws, {}))
        if (told.insert(flaw).second) std::cout << sample << ": " << flaw << std::endl;
    return told.size();
}

}

int main(int count, char** arguments) {
    const std::optional<Options> options = ReadOptions({arguments, size_t(count)});
    if (!options) {
        std::cerr << usage;
        return EXIT_FAILURE;
    }
    Session::Server();  // from here on, the home is not the player's
    Log::hook = &NoteFailure;
    const std::map<std::string, Show> subjects = Subjects(*options);
    std::map<int, ContactSheet> sheets;
    size_t flawCount = 0;
    for (int column = 0; const std::string& language : options->languages) {
        for (int index = 0; const auto& [name, show] : subjects) {
            try {
                const Picture picture = Draw(name, show, language, options->size);
                if (options->keepsPictures) {
                    Files::Write(options->folder / language / (Strings::Replace(name, "/", "-") + ".png"),
                                 SideBySide(picture, options->beside).EncodePng());
                    sheets.try_emplace(index / ContactSheet::lines + 1, int(options->languages.size()))
                        .first->second.Put(index % ContactSheet::lines, column, name, picture);
                }
            } catch (...) {
                Log::Caught("the sample");
            }
            flawCount += TellFlaws(name + " in " + language);
            ++index;
        }
        ++column;
    }
    for (const auto& [number, sheet] : sheets)
        sheet.GetPicture().Save(options->folder / Format("sheet-{0:D2}.png", number));
    std::cout << Format("{0} samples with {1} flaws, on {2} sheets in {3}\n", subjects.size(), flawCount, sheets.size(),
                        options->folder);
    return flawCount || subjects.empty() ? EXIT_FAILURE : EXIT_SUCCESS;
}
