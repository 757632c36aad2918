#pragma once
#include "tools/rehearse/Rehearsal.h"

/// The steps that every rehearsal has, by what they are about.
namespace Tessaryn {

void AddRowSteps(Rehearsal& rehearsal);
void AddTimeSteps(Rehearsal& rehearsal);
void AddFingerSteps(Rehearsal& rehearsal);
void AddSightSteps(Rehearsal& rehearsal);

/// The word at that place. Throws a Fault when the line ends before.
const QString& Word(const QStringList& words, int place);
double Number(const QStringList& words, int place);

}  // namespace Tessaryn
