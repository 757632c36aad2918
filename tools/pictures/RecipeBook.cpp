#include "tools/pictures/RecipeBook.h"

#include <QDir>
#include <QRegularExpression>
#include <algorithm>

#include "engine/kernel/Log.h"
#include "tools/pictures/Cutout.h"

namespace Tessaryn::Painting {

namespace {

// Fields that don't fill a place of the style but belong to the picture.
bool IsOwn(const QString& field) {
    return field == u"like" || field == u"pictures";
}

// What a layer says of a whole style or picture that it shows, and what a scene asks about its parts.
constexpr const char* wordsOfWholes[]{"if",   "at",    "scale",  "turn",      "mirror", "pivot", "opacity",
                                      "blur", "glow",  "shadow", "only halo", "mode",   "clip",  "repeat",
                                      "step", "depth", "tone",   "ink",       "size",   "seam",  "contour",
                                      "body", "shade", "detail", "round",     "apart",  "bare"};

void Merge(Value& into, const Value& from) {
    for (const auto& [name, value] : from.Fields()) into.Set(name, value);
}

// "$tone" alone takes the value as it is, so that it can be a gradient; inside a text it takes its words.
Value Filled(const Value& value, const Value& places, int depth = 0) {
    if (depth > 20) throw Fault("a value that stands for itself: " + value.Written());
    if (value.IsText()) {
        static const QRegularExpression place(R"(\$(\w+))");
        const QString& text = value.Text();
        const auto first = place.match(text);
        if (!first.hasMatch()) return value;
        const auto valueOf = [&](const QRegularExpressionMatch& found) -> const Value& {
            const Value& filling = places[found.captured(1)];
            if (!filling) throw Fault("nothing stands for " + found.captured(0));
            return filling;
        };
        if (first.capturedLength() == text.size()) return Filled(valueOf(first), places, depth + 1);
        QString filled = text;
        filled.replace(first.capturedStart(), first.capturedLength(), valueOf(first).Written());
        return Filled(filled, places, depth + 1);
    }
    if (value.IsList()) {
        std::vector<Value> items;
        for (const Value& item : value.Items()) items.push_back(Filled(item, places, depth));
        return items;
    }
    std::vector<Value::Field> fields;
    for (const auto& [name, inner] : value.Fields()) fields.emplace_back(name, Filled(inner, places, depth));
    return fields;
}

// "btn_{n,h}" stands for btn_n and btn_h; what is chosen fills $1, the next choice $2.
struct Name {
    QString name;
    Value choices;
};
std::vector<Name> Expanded(const QString& pattern, const Value& chosen = Value(std::vector<Value::Field>{})) {
    const auto open = pattern.indexOf(u'{'), close = pattern.indexOf(u'}', open);
    if (open < 0 || close < 0) return {{pattern, chosen}};
    std::vector<Name> names;
    for (const QString& word : pattern.mid(open + 1, close - open - 1).split(u',')) {
        Value choices = chosen;
        choices.Set(QString::number(choices.Fields().size() + 1), word.trimmed());
        for (Name& name : Expanded(pattern.left(open) + word.trimmed() + pattern.mid(close + 1), choices))
            names.push_back(std::move(name));
    }
    return names;
}

}  // namespace

RecipeBook::RecipeBook(const QString& folder, const QString& coloursFile, const Glyphs& glyphs,
                       const QString& figuresFolder)
    : glyphs(glyphs), palette(coloursFile) {
    std::vector<Value> files;
    for (const QString& file : QDir(folder).entryList({"*.yaml"}, QDir::Files, QDir::Name))
        files.push_back(Value::ReadFile(folder + u'/' + file));

    for (const Value& file : files) {
        palette.Add(file["tones"]);
        for (const auto& [name, style] : file["styles"].Fields()) {
            if (styles.contains(name)) throw Fault("there are two styles \"" + name + "\"");
            styles.insert(name, style);
        }
    }
    for (const Value& file : files) {
        for (const auto& [atlas, entry] : file["atlases"].Fields()) AddAtlas(atlas, entry);
    }
    if (!figuresFolder.isEmpty()) {
        const Value figures = Value::ReadFiles(figuresFolder, "figures");
        for (const auto& [name, figure] : figures.Fields()) AddCutout(name, figure);
    }
    for (const Value& file : files) {
        for (const auto& [atlas, entry] : file["atlases"].Fields()) {
            if (entry["of"]) AddVersions(atlas, entry["of"].Text());
        }
    }
    for (Recipe& recipe : pictures) {
        try {
            recipe.look.Set("layers", Unfolded(recipe.look["layers"]));
        } catch (const Fault& fault) {
            throw Fault(recipe.address + ": " + fault.what());
        }
    }
}

// A layer `like: style` or `picture: ADDRESS` becomes the group of layers that it stands for, in its place.
Value RecipeBook::Unfolded(const Value& value, int depth) const {
    if (depth > 12) throw Fault("a picture that shows itself");
    if (value.IsList()) {
        std::vector<Value> items;
        for (const Value& item : value.Items()) items.push_back(Unfolded(item, depth));
        return items;
    }
    if (!value.IsMap()) return value;

    Value whole(std::vector<Value::Field>{});
    if (!value["like"] && !value["picture"]) {
        for (const auto& [name, inner] : value.Fields()) whole.Set(name, Unfolded(inner, depth));
        return whole;
    }
    for (const char* name : wordsOfWholes) {
        if (value[name]) whole.Set(name, value[name]);
    }
    const Value look = value["like"] ? Styled(value) : LookOf(value["picture"].Text());
    whole.Set("group", Unfolded(look["layers"], depth + 1));
    whole.Set("area", look["size"]);
    if (look["pivot"] && !value["pivot"]) whole.Set("pivot", look["pivot"]);
    return whole;
}

const Value& RecipeBook::LookOf(const QString& address) const {
    const auto found =
        std::find_if(pictures.begin(), pictures.end(), [&](const Recipe& recipe) { return recipe.address == address; });
    if (found == pictures.end()) throw Fault("there is no picture " + address);
    return found->look;
}

void RecipeBook::AddVersions(const QString& atlas, const QString& original) {
    std::vector<std::pair<QString, Value>> versions;
    for (const Recipe& recipe : pictures) {
        if (recipe.pack != original) continue;
        const auto open = recipe.address.indexOf(u'[');
        Value values;
        values.Set("art", recipe.look["layers"]);
        versions.emplace_back(recipe.address.mid(open + 1).chopped(1), values);
    }
    if (versions.empty()) throw Fault(atlas + " is made of " + original + ", which has no pictures");
    for (const auto& [name, values] : versions) AddPicture(atlas, name, values);
}

void RecipeBook::AddAtlas(const QString& atlas, const Value& entry) {
    Value shared;
    for (const auto& [name, value] : entry.Fields()) {
        if (name != u"pictures") shared.Set(name, value);
    }
    if (!atlases.contains(atlas)) atlases.insert(atlas, shared);

    const Value& list = entry["pictures"];
    for (const Value& item : list.Items()) {
        if (item.IsMap()) {
            AddPictures(atlas, shared, item);
        } else {
            if (!glyphs.Has(item.Text())) throw Fault(atlas + ": the icon set has no \"" + item.Text() + "\"");
            AddPicture(atlas, item.Text(), shared);
        }
    }
    AddPictures(atlas, shared, list);
}

void RecipeBook::AddCutout(const QString& name, const Value& figure) {
    const auto layers = [&](const char* kind) {
        return Value(std::vector{Value(std::vector<Value::Field>{{kind, figure}})});
    };
    const QSizeF size = Cutout(figure, glyphs).SheetSize() / Cutout::Density;
    const auto text = [](double number) { return Value(QString::number(number)); };
    AddPicture("Figure", name, Value(std::vector<Value::Field>{{"layers", layers("figure")}}));
    AddPicture("FigurePieces", name,
               Value(std::vector<Value::Field>{{"size", std::vector{text(size.width()), text(size.height())}},
                                               {"densities", text(Cutout::Density)},
                                               {"layers", layers("pieces")}}));
}

void RecipeBook::AddPictures(const QString& atlas, const Value& shared, const Value& named) {
    for (const auto& [pattern, recipe] : named.Fields()) {
        for (const Name& name : Expanded(pattern)) {
            Value values = shared;
            Merge(values, name.choices);
            if (recipe.IsText() && !recipe.Text().isEmpty()) values.Set("glyph", recipe);
            Merge(values, recipe);
            AddPicture(atlas, name.name, values);
        }
    }
}

void RecipeBook::AddGlyph(const QString& atlas, const QString& glyph) {
    AddPicture(atlas, glyph, Value(std::vector<Value::Field>{}));
}

void RecipeBook::AddPicture(const QString& atlas, const QString& name, const Value& given) {
    // A set of signs inside texts ("gamehelp_4_29.asset") is named with its ending, an atlas without.
    const QString address = atlas == u"single"     ? name
                            : atlas.contains(u'.') ? atlas + u'[' + name + u']'
                                                   : atlas + ".spriteatlas[" + name + u']';
    if (known.contains(address)) return;
    known.insert(address, true);

    try {
        Value values = atlases.value(atlas, Value(std::vector<Value::Field>{{"like", QString("sign")}}));
        values.Set("name", name);
        if (glyphs.Has(name)) values.Set("glyph", name);
        Merge(values, given);
        const Value look = Styled(values);
        if (!look["size"] || !look["layers"]) throw Fault("it has no size or no layers");
        pictures.push_back({address, atlas, look});
    } catch (const Fault& fault) {
        throw Fault(address + ": " + fault.what());
    }
}

Value RecipeBook::Styled(const Value& values) const {
    // From the plainest style to the picture's own words: what comes later wins.
    std::vector<const Value*> line{&values};
    while (const Value& like = (*line.back())["like"]) {
        const auto style = styles.find(Filled(like, values).Text());
        if (style == styles.end()) throw Fault("no style \"" + like.Written() + "\"");
        line.push_back(&*style);
    }
    Value all;
    std::vector<Value> below, above;
    for (auto step = line.rbegin(); step != line.rend(); ++step) {
        for (const auto& [name, value] : (*step)->Fields()) {
            if (name == u"below")
                below.insert(below.begin(), value.Items().begin(), value.Items().end());
            else if (name == u"above")
                above.insert(above.end(), value.Items().begin(), value.Items().end());
            else if (!IsOwn(name))
                all.Set(name, value);
        }
    }
    std::vector<Value> layers = std::move(below);
    layers.insert(layers.end(), all["layers"].Items().begin(), all["layers"].Items().end());
    layers.insert(layers.end(), above.begin(), above.end());

    Value look;
    for (const char* field : {"size", "border", "densities", "pivot"}) {
        if (all[field]) look.Set(field, Filled(all[field], all));
    }
    look.Set("layers", Filled(Value(std::move(layers)), all));
    return look;
}

}  // namespace Tessaryn::Painting
