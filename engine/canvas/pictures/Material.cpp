#include "engine/canvas/pictures/Material.h"

#include <QFile>
#include <QQmlComponent>
#include <QQmlContext>
#include <QQmlEngine>

namespace Tessaryn {

MaterialRef Material::Read(const QString& address, const QString& file) {
    QFile written(file);
    if (!written.open(QFile::ReadOnly | QFile::Text)) throw Fault(QStringLiteral("no material in ") + file);
    auto material = std::make_shared<Material>();
    material->address = address;
    for (const QString& line : QString::fromUtf8(written.readAll()).split(u'\n', Qt::SkipEmptyParts)) {
        const QStringList words = line.split(u' ', Qt::SkipEmptyParts);
        bool isNumber = false;
        const double value = words.value(1).toDouble(&isNumber);
        if (words.size() != 2 || !isNumber) throw Fault(QStringLiteral("%1: \"%2\" is no value").arg(file, line));
        material->values.emplace_back(words[0], value);
    }
    return material;
}

void BlurMaterial::SetValue(const QString& name, double value) {
    if (name == QLatin1String("_BlurScale"))
        SetBlurScale(value);
    else if (name == QLatin1String("_Lightness"))
        SetLightness(value);
}

void BlurMaterial::SetBlurScale(double next) {
    blurScale = next;
    Apply();
}

void BlurMaterial::SetLightness(double next) {
    lightness = next;
    Apply();
}

void BlurMaterial::Apply() {
    if (!IsReady()) return;
    QObject* layer = Item().property("layer").value<QObject*>();
    const bool isNeeded = blurScale > 0 || lightness != 1;
    if (isNeeded && !effect) {
        // The object is drawn into a small picture first: what is blurred needs no detail.
        QQmlComponent component(qmlEngine(&Item()));
        component.setData(R"(
            import QtQuick
            QtObject {
                id: values
                property real lightness: 1
                property size reach
                property Component shader: ShaderEffect {
                    property real lightness: values.lightness
                    property size reach: values.reach
                    fragmentShader: "qrc:/canvas/shaders/blur.frag.qsb"
                }
            })",
                          QUrl());
        effect = component.create(qmlContext(&Item()));
        if (!effect) throw Fault(component.errorString());
        effect->setParent(this);
        layer->setProperty("effect", effect->property("shader"));
        layer->setProperty("smooth", true);
    }
    if (effect) {
        const QSizeF size = Item().size();
        effect->setProperty("lightness", lightness);
        effect->setProperty("reach", QSizeF(blurScale / size.width(), blurScale / size.height()));
        const double detail = 1 + blurScale / 5;
        layer->setProperty("textureSize", (size / detail).toSize());
    }
    layer->setProperty("enabled", isNeeded);
}

}  // namespace Tessaryn
