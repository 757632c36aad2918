#include "tools/rehearse/steps/Steps.h"

#include "engine/kernel/Log.h"

namespace Tessaryn {

double Number(const QStringList& words, int place) {
    bool isNumber = false;
    const double number = words.value(place).toDouble(&isNumber);
    if (!isNumber) throw Fault("a number is missing");
    return number;
}

const QString& Word(const QStringList& words, int place) {
    if (place >= words.size()) throw Fault("something is missing at the end of the line");
    return words[place];
}

}  // namespace Tessaryn
