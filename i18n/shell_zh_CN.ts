<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="zh_CN" sourcelanguage="en_US">
<context>
    <name>ErrorHandle</name>
    <message>
        <source>Error</source>
        <translation>错误</translation>
    </message>
</context>
<context>
    <name>Scenes</name>
    <message>
        <source>That way is closed for now. You are back where you were.</source>
        <translation>那条路暂时走不通，已带你回到原处。</translation>
    </message>
</context>
</TS>
