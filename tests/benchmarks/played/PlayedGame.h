#pragma once
#include "tools/rehearse/Rehearsal.h"

/// The real game, behind its login screen. All measurements share it: Qt bears only one.
Tessaryn::Rehearsal& PlayedGame();
