#pragma once
#include <QPointer>
#include <QString>
#include <memory>
#include <utility>
#include <vector>

#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// Looks that pictures can take on together, by address: "ColorFixMatForTalent.mat" makes them grey. Whoever wears it
/// has values of its own from then on: `picture.SetMaterial(material)`, then `picture.SetValue("_LXPos", 0.3)`.
struct Material {
    QString address;
    std::vector<std::pair<QString, double>> values;

    /// A file with one value a line: its name, a blank, a number. A Fault when it can't be read.
    static std::shared_ptr<const Material> Read(const QString& address, const QString& file);
};
using MaterialRef = std::shared_ptr<const Material>;

/// Blurs and darkens everything in its object: the backdrop behind a choice. At rest it costs nothing.
class BlurMaterial : public Behaviour {
    Q_OBJECT
    /// In canvas units.
    Q_PROPERTY(double blurScale READ BlurScale WRITE SetBlurScale)
    Q_PROPERTY(double lightness READ Lightness WRITE SetLightness)

public:
    using Behaviour::Behaviour;

    /// "_BlurScale" and "_Lightness"; others are left alone.
    void SetValue(const QString& name, double value);
    double BlurScale() const { return blurScale; }
    void SetBlurScale(double next);
    double Lightness() const { return lightness; }
    void SetLightness(double next);

protected:
    void Created() override { Apply(); }

private:
    void Apply();

    double blurScale = 0;
    double lightness = 1;
    QPointer<QObject> effect;
};

}  // namespace Tessaryn
