#include <benchmark/benchmark.h>

#include "engine/files/Pictures.h"
#include "tests/benchmarks/StartQt.h"

using namespace Tessaryn;

namespace {

/// All that a scene shows at its start, read from the packs as if for the first time.
void ReadScene(benchmark::State& state, const QStringList& beginnings) {
    StartQt();
    const AssetList assets(AssetList::DataFolder());
    double pixels = 0;
    for (auto _ : state) {
        const Pictures pictures(assets);
        pixels = 0;
        for (const Asset& asset : assets.All()) {
            const auto begins = [&](const QString& words) { return asset.address.startsWith(words); };
            if (asset.kind != u"sprite" || std::none_of(beginnings.begin(), beginnings.end(), begins)) continue;
            const QImage picture = pictures.Sprite(asset.address, int(state.range(0)));
            pixels += double(picture.width()) * picture.height();
        }
    }
    state.counters["megapixels"] = pixels / 1e6;
}

void BattlePictures(benchmark::State& state) {
    ReadScene(state, {"Scenery.spriteatlas[forest",
                      // eight figures
                      "FigurePieces.spriteatlas[M", "FigurePieces.spriteatlas[Sw",
                      // six cards and what the piles may bring
                      "Card.spriteatlas[Cardbattle", "CardScene.spriteatlas[Sh", "CardScene.spriteatlas[Be",
                      "BuffIcon.", "Buff.spriteatlas[s", "PublicIcon.", "Effect.", "Imgs.spriteatlas[Newbattle"});
}
void MapPictures(benchmark::State& state) {
    ReadScene(state, {"Chart.", "Map.", "Place.spriteatlas[m", "Place.spriteatlas[s", "RoleIcon.spriteatlas[S",
                      "RelicIcon.spriteatlas[l"});
}
void CampPictures(benchmark::State& state) {
    ReadScene(state, {"Scenery.spriteatlas[forest", "Camp.", "Speaker.spriteatlas[Tr"});
}

BENCHMARK(BattlePictures)->Arg(1)->Arg(2)->Unit(benchmark::kMillisecond);
BENCHMARK(MapPictures)->Arg(1)->Arg(2)->Unit(benchmark::kMillisecond);
BENCHMARK(CampPictures)->Arg(1)->Arg(2)->Unit(benchmark::kMillisecond);

}  // namespace
