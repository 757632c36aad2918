#include "engine/motion/clips/Clip.h"

#include <algorithm>

#include "engine/canvas/pictures/Picture.h"

namespace Tessaryn {

namespace {

class SpriteView : public ClipView {
public:
    SpriteView() : picture(new Picture(this)) { picture->SetKeepsShape(true); }

    bool CanShow(const Clip& clip) const override { return dynamic_cast<const SpriteClip*>(&clip) != nullptr; }
    void Show(const Clip& clip, double frame) override {
        picture->Show(static_cast<const SpriteClip&>(clip).Frame(std::min(int(frame), clip.FrameCount() - 1)));
        Arrange();
    }
    void Clear() override { picture->Show(nullptr); }
    void SetMirrored(bool on) override { picture->SetMirrored(on); }
    void SetValue(const QString& name, double value) override { picture->SetValue(name, value); }
    void SetTint(QColor tint) override { picture->SetTint(tint); }

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override {
        ClipView::geometryChange(now, before);
        Arrange();
    }

private:
    void Arrange() {
        if (!size().isEmpty()) return picture->setSize(size());
        picture->TakeNativeSize();
        picture->setPosition({-picture->width() / 2, -picture->height() / 2});
    }

    Picture* picture;
};

}  // namespace

SpriteClip::SpriteClip(QString name, double frameRate, std::vector<SpriteRef> sprites)
    : Clip(std::move(name), frameRate, int(sprites.size())), frames(std::move(sprites)) {}

ClipView* SpriteClip::MakeView() const {
    return new SpriteView;
}

}  // namespace Tessaryn
