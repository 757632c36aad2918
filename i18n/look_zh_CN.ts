<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="zh_CN" sourcelanguage="en_US">
<context>
    <name>Motto</name>
    <message>
        <source>Two realms aflame · one banner sworn</source>
        <translation>两境烽烟 · 一旗为誓</translation>
    </message>
</context>
</TS>
