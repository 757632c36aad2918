#pragma once
#include <string>
#include <vector>

#include "tools/soundmaker/Band.h"

struct Note {
    double start;
    double end;
    int channel;
    int key;
    int velocity;
};

/// A written piece, read from a MIDI file: every note exactly where it was written.
class Score {
public:
    explicit Score(const std::string& midiFile);

    /// To the end of its last bar.
    double Seconds() const { return seconds; }

    /// As people would play it: nobody is quite on time or quite as loud as the next, singers and strings swell in
    /// long notes and begin to tremble, a melody is tied together. The same at every call.
    std::vector<Cue> Perform() const;

private:
    double seconds = 0;
    std::vector<Note> notes;
    std::vector<Cue> settings;
};
