<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="zh_CN" sourcelanguage="en_US">
<context>
    <name>AlreadyOpen</name>
    <message>
        <source>Oathvane is open already. Look for its other window.</source>
        <translation>《Oathvane》已经打开了，请看看另一个窗口。</translation>
    </message>
</context>
</TS>
