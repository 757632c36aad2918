<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="zh_CN" sourcelanguage="en_US">
<context>
    <name>NewCard</name>
    <message>
        <source>In the line</source>
        <translation>已上阵</translation>
    </message>
</context>
<context>
    <name>roleNode</name>
    <message>
        <source>Combo</source>
        <translation>连携</translation>
    </message>
    <message>
        <source>Attack</source>
        <translation>攻击</translation>
    </message>
    <message>
        <source>Guard</source>
        <translation>防御</translation>
    </message>
    <message>
        <source>Heal</source>
        <translation>治疗</translation>
    </message>
    <message>
        <source>Down</source>
        <translation>倒下</translation>
    </message>
    <message>
        <source>Guest</source>
        <translation>同行</translation>
    </message>
</context>
</TS>
