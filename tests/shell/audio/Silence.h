#pragma once

/// A WAV file of one second in which nothing is heard.
inline QByteArray Silence() {
    constexpr int size = 16000;
    QByteArray file("RIFF....WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1f\0\0\x80\x3e\0\0\2\0\x10\0data....", 44);
    qToLittleEndian(size + 36, file.data() + 4);
    qToLittleEndian(size, file.data() + 40);
    return file + QByteArray(size, 0);
}
