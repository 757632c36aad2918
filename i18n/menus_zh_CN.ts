<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="zh_CN" sourcelanguage="en_US">
<context>
    <name>CultivateUI</name>
    <message>
        <source>Living</source>
        <translation>生活</translation>
    </message>
    <message>
        <source>Fighting</source>
        <translation>战斗</translation>
    </message>
    <message>
        <source>Trading</source>
        <translation>营生</translation>
    </message>
    <message>
        <source>For everyone</source>
        <translation>众人</translation>
    </message>
    <message>
        <source>Heroes</source>
        <translation>领队</translation>
    </message>
</context>
<context>
    <name>DefaultDialogEx</name>
    <message>
        <source>Close</source>
        <translation>关闭</translation>
    </message>
</context>
<context>
    <name>DiffcultyItem</name>
    <message>
        <source>Recruit</source>
        <translation>新  兵</translation>
    </message>
    <message>
        <source>Knight</source>
        <translation>骑  士</translation>
    </message>
    <message>
        <source>Lord</source>
        <translation>领主</translation>
    </message>
</context>
<context>
    <name>HolyRelic</name>
    <message>
        <source>Press a relic for a closer look</source>
        <translation>点一件圣物，拿近了看</translation>
    </message>
    <message>
        <source>No relics yet, only a pair of hands.
The trader sells some, and every battle you win leaves some behind.</source>
        <translation>还没有圣物，只有一双手。
行商那里有卖，每打赢一仗，也会留下几件。</translation>
    </message>
</context>
<context>
    <name>HolyRelicNode</name>
    <message>
        <source>Nine relics weigh enough. Which one stays behind?</source>
        <translation>九件圣物已经够沉了。放下哪一件？</translation>
    </message>
    <message>
        <source>Just found</source>
        <translation>新得的</translation>
    </message>
    <message>
        <source>Or choose this one, and leave it here</source>
        <translation>或者选这一件，把它留在原地</translation>
    </message>
</context>
<context>
    <name>LoginUI</name>
    <message>
        <source>Log in</source>
        <translation>登录</translation>
    </message>
    <message>
        <source>Enter the borderland</source>
        <translation>踏入边境</translation>
    </message>
    <message>
        <source>Play as a guest</source>
        <translation>游客进入</translation>
    </message>
    <message>
        <source>Log out</source>
        <translation>登出</translation>
    </message>
    <message>
        <source>Please accept the agreement first</source>
        <translation>请先同意协议</translation>
    </message>
    <message>
        <source>Ages</source>
        <translation>适龄</translation>
    </message>
    <message>
        <source>Understood</source>
        <translation>知道了</translation>
    </message>
    <message>
        <source>Log out?</source>
        <translation>要登出吗？</translation>
    </message>
    <message>
        <source>Your journey stays on this device. You can come back to it whenever you like.</source>
        <translation>征途留在这台设备上，随时可以回来继续。</translation>
    </message>
    <message>
        <source>Stay</source>
        <translation>留下</translation>
    </message>
    <message>
        <source>Asking the store ...</source>
        <translation>正在询问商店……</translation>
    </message>
</context>
<context>
    <name>MainRoleSelectUI</name>
    <message>
        <source>Ultimate</source>
        <translation>绝技</translation>
    </message>
    <message>
        <source>Talents</source>
        <translation>天赋</translation>
    </message>
    <message>
        <source>Set out</source>
        <translation>启程</translation>
    </message>
    <message>
        <source>Take up the banner</source>
        <translation>举起旗帜</translation>
    </message>
    <message>
        <source>Your current journey will end, without medals or experience</source>
        <translation>现在的征途将就此结束，没有勋章，也没有经验</translation>
    </message>
</context>
<context>
    <name>MateNode</name>
    <message>
        <source>The banner has room for six. Who steps aside?</source>
        <translation>旗下只站得下六个人。谁让出位置？</translation>
    </message>
    <message>
        <source>Newcomer</source>
        <translation>新来的</translation>
    </message>
    <message>
        <source>Or choose this one, and everybody stays</source>
        <translation>或者选这一位，让大家都留下</translation>
    </message>
</context>
<context>
    <name>OpenGameUI</name>
    <message>
        <source>Continue</source>
        <translation>继续</translation>
    </message>
    <message>
        <source>New journey</source>
        <translation>新的征途</translation>
    </message>
    <message>
        <source>Talents</source>
        <translation>天赋</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>设置</translation>
    </message>
    <message>
        <source>Day %1</source>
        <translation>第 %1 天</translation>
    </message>
</context>
<context>
    <name>ReplaceRelicUI</name>
    <message>
        <source>Press a relic to see what it does</source>
        <translation>点一件圣物，看它有什么用</translation>
    </message>
    <message>
        <source>Nine relics are as many as one can carry</source>
        <translation>九件圣物，再多就背不动了</translation>
    </message>
</context>
<context>
    <name>Road</name>
    <message>
        <source>Medals</source>
        <translation>勋章</translation>
    </message>
</context>
<context>
    <name>RoleDisplayUI</name>
    <message>
        <source>Hold one to read it</source>
        <translation>按住查看</translation>
    </message>
    <message>
        <source>Skills</source>
        <translation>技能</translation>
    </message>
    <message>
        <source>Each turn</source>
        <translation>每回合</translation>
    </message>
    <message>
        <source>Combo</source>
        <translation>连携技</translation>
    </message>
    <message>
        <source>Special</source>
        <translation>特殊技</translation>
    </message>
    <message>
        <source>Talents</source>
        <translation>天赋</translation>
    </message>
</context>
<context>
    <name>SetupUI</name>
    <message>
        <source>Settings</source>
        <translation>设置</translation>
    </message>
    <message>
        <source>Music</source>
        <translation>音乐</translation>
    </message>
    <message>
        <source>Sounds</source>
        <translation>音效</translation>
    </message>
    <message>
        <source>Your journey is saved automatically, every day and before every battle.</source>
        <translation>征途会自动保存：每一天，以及每场战斗之前。</translation>
    </message>
    <message>
        <source>Back to the login</source>
        <translation>返回登录</translation>
    </message>
    <message>
        <source>Leave the borderland?</source>
        <translation>离开边境？</translation>
    </message>
    <message>
        <source>You will be logged out. Your journey will wait.</source>
        <translation>你将登出账号，征途会等你回来。</translation>
    </message>
    <message>
        <source>Stay</source>
        <translation>留下</translation>
    </message>
    <message>
        <source>Leave</source>
        <translation>离开</translation>
    </message>
</context>
<context>
    <name>SkillDetailUI</name>
    <message>
        <source>Which of these do you no longer need?</source>
        <translation>哪一招，不要也罢？</translation>
    </message>
    <message>
        <source>To forget one</source>
        <translation>忘掉一张</translation>
    </message>
    <message>
        <source>Cost</source>
        <translation>能量</translation>
    </message>
    <message>
        <source>Rarity</source>
        <translation>品质</translation>
    </message>
    <message>
        <source>Press a card for a closer look</source>
        <translation>点一张牌，拿近了看</translation>
    </message>
</context>
<context>
    <name>StoreAccounts</name>
    <message>
        <source>Who is playing?</source>
        <translation>是谁在玩？</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>取消</translation>
    </message>
    <message>
        <source>Age %1</source>
        <translation>%1 岁</translation>
    </message>
</context>
<context>
    <name>StoreRefusal</name>
    <message>
        <source>Not now</source>
        <translation>现在不行</translation>
    </message>
    <message>
        <source>Understood</source>
        <translation>知道了</translation>
    </message>
    <message>
        <source>A minor may play on %1, from %2 to %3.</source>
        <translation>未成年人的账号，可在%1的 %2 至 %3 游戏。</translation>
    </message>
    <message>
        <source>, </source>
        <translation>、</translation>
    </message>
</context>
<context>
    <name>TalentDetail</name>
    <message>
        <source>Next level</source>
        <translation>下一等级</translation>
    </message>
    <message>
        <source>Learn</source>
        <translation>习得</translation>
    </message>
</context>
<context>
    <name>WaitingExDialog</name>
    <message>
        <source>One moment, please</source>
        <translation>请稍候</translation>
    </message>
</context>
</TS>
