#include <gtest/gtest.h>

#include <QDir>
#include <QFile>
#include <QTemporaryDir>

#include "engine/kernel/Log.h"
#include "tools/pictures/Painter.h"
#include "tools/pictures/Press.h"
#include "tools/pictures/SvgPath.h"

using namespace Tessaryn;
using namespace Tessaryn::Painting;

namespace {

/// A folder with one recipe file, a palette with "ember" and an icon set with "dot", a square of 512.
class Studio {
public:
    explicit Studio(const QByteArray& recipes) {
        QDir(folder.path()).mkdir("recipes");
        Write("/Colours.qml", "    readonly property color ember: \"#b5532f\"\n");
        Write("/icons.json", R"({"icons": {"dot": {"body": "<path fill=\"currentColor\" d=\"M0 0h512v512H0z\"/>"}}})");
        Rewrite(recipes);
        glyphs.emplace(folder.path() + "/icons.json");
    }
    void Rewrite(const QByteArray& recipes) const { Write("/recipes/a.yaml", recipes); }
    RecipeBook Book() const { return {folder.path() + "/recipes", folder.path() + "/Colours.qml", *glyphs}; }
    QImage Drawn(const QString& address) const {
        const RecipeBook book = Book();
        for (const Recipe& recipe : book.Pictures()) {
            if (recipe.address == address) return Painter(book).Draw(recipe.look, 1);
        }
        return {};
    }
    QString Data() const { return folder.path() + "/data"; }

private:
    void Write(const QString& name, const QByteArray& text) const {
        QFile file(folder.path() + name);
        if (file.open(QFile::WriteOnly)) file.write(text);
    }
    QTemporaryDir folder;
    std::optional<Glyphs> glyphs;
};

}  // namespace

TEST(Recipe, TakesFromStyleThenAtlasThenItself) {
    const Studio studio(R"(
styles:
  box: {size: [10], tone: "#00f", layers: [{rect: 0, fill: $tone}]}
  framed: {like: box, above: [{rect: [0, 0, 2, 2], fill: "#fff"}]}
atlases:
  A:
    like: box
    tone: ember
    pictures:
      plain: {}
      btn_{n,h}: {tone: tones.$1}
      framed: {like: framed, tone: "ember lighter 1.5"}
tones:
  tones: {n: "#010203", h: "#040506"}
)");
    EXPECT_EQ(studio.Drawn("A.spriteatlas[plain]").pixelColor(5, 5), QColor("#b5532f"));
    EXPECT_EQ(studio.Drawn("A.spriteatlas[btn_n]").pixelColor(5, 5), QColor("#010203"));
    EXPECT_EQ(studio.Drawn("A.spriteatlas[btn_h]").pixelColor(5, 5), QColor("#040506"));
    EXPECT_EQ(studio.Drawn("A.spriteatlas[framed]").pixelColor(0, 0), QColor(Qt::white));
    EXPECT_EQ(studio.Drawn("A.spriteatlas[framed]").pixel(5, 5), QColor("#b5532f").lighter(150).rgb());
}

TEST(Recipe, NamesThePictureThatIsWrittenWrongly) {
    const struct {
        const char* recipe;
        const char* told;
    } cases[] = {
        {"{like: nobody}", "A.spriteatlas[x]: no style \"nobody\""},
        {"{size: [4], layers: [{rect: 0, fill: $tone}]}", "A.spriteatlas[x]: nothing stands for $tone"},
        {"{layers: []}", "A.spriteatlas[x]: it has no size or no layers"},
        {"{size: [4], layers: [{picture: \"B[y]\"}]}", "A.spriteatlas[x]: there is no picture B[y]"},
    };
    for (const auto& one : cases) {
        const Studio studio(QByteArray("atlases: {A: {pictures: {x: ") + one.recipe + "}}}");
        try {
            studio.Book();
            ADD_FAILURE() << one.recipe;
        } catch (const Fault& fault) {
            EXPECT_STREQ(fault.what(), one.told);
        }
    }
}

TEST(Recipe, TurnsRoundAPivot) {
    const Studio studio(R"(
atlases:
  A:
    size: [20]
    pictures:
      hand: {layers: [{rect: [10, 8, 10, 4], fill: ember, turn: 90, pivot: [10, 10]}]}
)");
    EXPECT_EQ(studio.Drawn("A.spriteatlas[hand]").pixelColor(10, 18), QColor("#b5532f"));
    EXPECT_EQ(studio.Drawn("A.spriteatlas[hand]").pixelColor(18, 10).alpha(), 0);
}

TEST(Scene, LightsWhatIsNearAndFadesWhatIsFar) {
    const Studio studio(R"(
styles:
  scene:
    size: [100]
    layers:
      - scene: {lights: [[100, 50, 200, "#ffffff"]], ink: "#000000", haze: "#4060a0", parts: [{rect: [30, 30, 40, 40], fill: "#d04030", depth: $depth, size: 40}]}
atlases:
  A: {like: scene, pictures: {near: {depth: 0}, far: {depth: 1}}}
)");
    const QImage near = studio.Drawn("A.spriteatlas[near]"), far = studio.Drawn("A.spriteatlas[far]");
    EXPECT_GT(near.pixelColor(66, 50).red(), near.pixelColor(33, 50).red() + 60);  // towards the lamp, and away from it
    EXPECT_LT(near.pixelColor(29, 50).lightness(), 30);                            // its outline
    EXPECT_GT(near.pixelColor(29, 50).alpha(), 100);
    EXPECT_GT(far.pixelColor(50, 50).blue(), far.pixelColor(50, 50).red());
    EXPECT_EQ(far.pixelColor(28, 50).alpha(), 0);
    EXPECT_EQ(near, studio.Drawn("A.spriteatlas[near]"));
}

TEST(Press, DrawsOnlyWhatChanged) {
    Studio studio(R"(
tones: {a: "#100000", b: "#200000"}
atlases: {A: {size: [4], pictures: {one: {layers: [{rect: 0, fill: a}]}, two: {layers: [{rect: 0, fill: b}]}}}}
)");
    EXPECT_EQ(Print(studio.Book(), "1", studio.Data()).drawn, 4);  // two, at two densities
    EXPECT_EQ(Print(studio.Book(), "1", studio.Data()).drawn, 0);
    studio.Rewrite(R"(
tones: {a: "#100000", b: "#300000"}
atlases: {A: {size: [4], pictures: {one: {layers: [{rect: 0, fill: a}]}, two: {layers: [{rect: 0, fill: b}]}}}}
)");
    EXPECT_EQ(Print(studio.Book(), "1", studio.Data()).drawn, 2);
    EXPECT_EQ(Print(studio.Book(), "2", studio.Data()).drawn, 4);
}

TEST(SvgPath, ReadsWhatDrawingProgramsWrite) {
    const struct {
        const char* text;
        QRectF covers;
    } cases[] = {
        {"M10 10h20v30h-20z", {10, 10, 20, 30}},
        {"m1 1 2 0 0 2z m5 5 1 0 0 1z", {1, 1, 6, 6}},         // a move goes on as lines, and from its own start
        {"M0 5a5 5 0 1110 0a5 5 0 01-10 0z", {0, 0, 10, 10}},  // flags without blanks
        {"M0 0C0 4 4 4 4 0S8-4 8 0", {0, -3, 8, 6}},
        {"M-1.5.5L.5-.5", {-1.5, -0.5, 2, 1}},  // numbers without blanks
    };
    for (const auto& one : cases) {
        const QRectF found = ReadSvgPath(one.text).boundingRect();
        EXPECT_NEAR(found.left(), one.covers.left(), 0.01) << one.text;
        EXPECT_NEAR(found.top(), one.covers.top(), 0.01) << one.text;
        EXPECT_NEAR(found.width(), one.covers.width(), 0.01) << one.text;
        EXPECT_NEAR(found.height(), one.covers.height(), 0.01) << one.text;
    }
    EXPECT_THROW(ReadSvgPath("M 1 two"), Fault);
}
