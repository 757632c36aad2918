<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="zh_CN" sourcelanguage="en_US">
<context>
    <name>AwardUI</name>
    <message>
        <source>Only one comes with you</source>
        <translation>只能带一样上路</translation>
    </message>
    <message>
        <source>Press one to look closer. You can still put it back</source>
        <translation>点开细看，还可以放回去</translation>
    </message>
    <message>
        <source>Take it</source>
        <translation>就带它</translation>
    </message>
    <message>
        <source>Comes with you</source>
        <translation>一路同行</translation>
    </message>
    <message>
        <source>On we go</source>
        <translation>上路</translation>
    </message>
</context>
<context>
    <name>Day01_1</name>
    <message>
        <source>This is the borderland. Where there is a pin, somebody is in trouble.</source>
        <translation>这是边境。扎了图钉的地方，有人遇上了麻烦。</translation>
    </message>
</context>
<context>
    <name>Day01_10</name>
    <message>
        <source>You draw from this pile. You may look through it, but the order is confidential.</source>
        <translation>牌从这儿抽。点开可以看，不过顺序是保密的。</translation>
    </message>
</context>
<context>
    <name>Day01_11</name>
    <message>
        <source>Used cards lie here until they are shuffled back in. I look away for that part.</source>
        <translation>用过的到这儿，等那边抽完了，洗乱再用。洗的时候我不看。</translation>
    </message>
</context>
<context>
    <name>Day01_12</name>
    <message>
        <source>Play on while your energy lasts. A shield is best raised before the blow.</source>
        <translation>剩下的牌，能量够就接着打。护盾要趁挨打之前举。</translation>
    </message>
</context>
<context>
    <name>Day01_13</name>
    <message>
        <source>When you are done, end your turn here. And do come back in one piece, it is easier to file.</source>
        <translation>打完了，按这里结束回合。请整整齐齐地回来，好归档。</translation>
    </message>
</context>
<context>
    <name>Day01_2</name>
    <message>
        <source>Press this pin, please. It has been crooked all morning.</source>
        <translation>请点这颗图钉。它有点歪，我看了一早上。</translation>
    </message>
</context>
<context>
    <name>Day01_3</name>
    <message>
        <source>You can read above who is waiting, and what it pays. This takes you there.</source>
        <translation>对手是谁、报酬多少，上面都写着。看好了就出发。</translation>
    </message>
</context>
<context>
    <name>Day01_4</name>
    <message>
        <source>This is a battle. Luckily it is done in turns, and yours is first.</source>
        <translation>这就是打仗。好在是轮流来的，您先请。</translation>
    </message>
</context>
<context>
    <name>Day01_5</name>
    <message>
        <source>What he will do next is written above his head. I do like that in an enemy.</source>
        <translation>他下一手要做什么，头顶写着呢。这一点我很欣赏。</translation>
    </message>
</context>
<context>
    <name>Day01_6</name>
    <message>
        <source>Five cards each turn. The number in the corner is the energy a card costs.</source>
        <translation>每回合五张牌。左上角是它要花的能量。</translation>
    </message>
</context>
<context>
    <name>Day01_7</name>
    <message>
        <source>This is your energy. What is left over can&apos;t be carried forward, I have asked.</source>
        <translation>这是能量，用不完就作废。我申请过结转，没批。</translation>
    </message>
</context>
<context>
    <name>Day01_8</name>
    <message>
        <source>Drag this card onto him. Only this one, please, I haven&apos;t come to the others.</source>
        <translation>把这张牌拖到他身上。先打这一张，别的我还没讲到。</translation>
    </message>
</context>
<context>
    <name>Day01_9</name>
    <message>
        <source>A hit costs you Shield first, then HP. If that runs out, my book ends here.</source>
        <translation>挨打先掉护盾，护盾没了才伤生命。生命没了，我就没法往下记了。</translation>
    </message>
</context>
<context>
    <name>Day02_1</name>
    <message>
        <source>This is the camp. I live there, in the third tent from the left.</source>
        <translation>这是营地。我也住那儿，左起第三顶帐篷。</translation>
    </message>
</context>
<context>
    <name>Day02_2</name>
    <message>
        <source>The trader has come. He is first on today&apos;s list.</source>
        <translation>行商来了。今天的名单上，他排第一。</translation>
    </message>
</context>
<context>
    <name>Day02_3</name>
    <message>
        <source>Ask what he has. Looking is free, I have that in writing.</source>
        <translation>问问他卖什么。光看不要钱，这条我让他签过字。</translation>
    </message>
</context>
<context>
    <name>Day02_4</name>
    <message>
        <source>Press the first card for a closer look. One begins with the first.</source>
        <translation>点第一张牌，拿近了看。凡事从第一张看起。</translation>
    </message>
</context>
<context>
    <name>Day02_5</name>
    <message>
        <source>That is a fair price. Buy it, and I&apos;ll write it down.</source>
        <translation>这个价公道。买吧，我记账。</translation>
    </message>
</context>
<context>
    <name>Day02_6</name>
    <message>
        <source>That&apos;s everything. This leads back to the map, where the trouble is waiting.</source>
        <translation>买齐了。从这儿回地图，麻烦还在那儿等您。</translation>
    </message>
</context>
<context>
    <name>Day02_Battle_0</name>
    <message>
        <source>Cards you buy go into this pile. They come when they like. I have spoken to them.</source>
        <translation>买来的牌都进这一堆。什么时候来，它们自己定。</translation>
    </message>
</context>
<context>
    <name>Day02_Battle_1</name>
    <message>
        <source>If you don&apos;t understand a sign, press it. I go round and press them all in the evenings.</source>
        <translation>哪块牌子看不懂，就点一下。我每天晚上都点一遍。</translation>
    </message>
</context>
<context>
    <name>Day02_Battle_2</name>
    <message>
        <source>Your rage is full. It grows with each turn and each wound, and I keep the list.</source>
        <translation>怒气满了。过一回合涨一点，挨一下涨一截，我都记着。</translation>
    </message>
</context>
<context>
    <name>Day02_Battle_3</name>
    <message>
        <source>Press it to release your ultimate. One moment, I am holding on to my papers.</source>
        <translation>按一下，绝技就放出来了。我先把纸压住。</translation>
    </message>
</context>
<context>
    <name>Day02_Battle_4</name>
    <message>
        <source>Your rage is kept for the next battle. Hardly anything else is.</source>
        <translation>怒气会留到下一场。别的都不留。</translation>
    </message>
</context>
<context>
    <name>Day02_Battle_5</name>
    <message>
        <source>Press it to release your ultimate. Yours shares your debuffs with the enemy: keep it until you have some. Rage lasts into the next battle.</source>
        <translation>按一下，绝技就放出来了。您的绝技是把身上的减益分给敌人，等有了再按。怒气会留到下一场。</translation>
    </message>
</context>
<context>
    <name>Day03_World_1</name>
    <message>
        <source>To the camp again, please. On my list there is still room below your name.</source>
        <translation>再去趟营地吧。我的名单上，您后面还空着。</translation>
    </message>
</context>
<context>
    <name>Day03_World_2</name>
    <message>
        <source>The mercenary knows people. He won&apos;t let me write down how.</source>
        <translation>佣兵认识不少人。怎么认识的，他不让我写。</translation>
    </message>
</context>
<context>
    <name>Day03_World_3</name>
    <message>
        <source>Ask him for somebody. He says the name, and I do the spelling.</source>
        <translation>请他介绍一位。他报名字，我来写。</translation>
    </message>
</context>
<context>
    <name>Day03_World_4</name>
    <message>
        <source>Take the first in the row. Somebody has to be first.</source>
        <translation>就第一位吧。总得有人排第一。</translation>
    </message>
</context>
<context>
    <name>Day03_World_5</name>
    <message>
        <source>And now to me, please. I have been looking forward to this.</source>
        <translation>现在轮到我了。我从早上等到现在。</translation>
    </message>
</context>
<context>
    <name>Day03_World_6</name>
    <message>
        <source>Who stands where? Press here, and we shall put it in writing.</source>
        <translation>谁站哪儿？按这里，我们把它定下来。</translation>
    </message>
</context>
<context>
    <name>Day03_World_7</name>
    <message>
        <source>The newcomer has a place already. Drag them to another, if you like. Any is right, as long as it is one.</source>
        <translation>新来的已经有位置了。想换，就拖过去。哪儿都行，只要是个位置。</translation>
    </message>
</context>
<context>
    <name>Day04_World_1</name>
    <message>
        <source>This pin has a question mark, and I have no column for that. Would you go and see?</source>
        <translation>这颗图钉上是个问号。我没有这一栏，麻烦您去看看。</translation>
    </message>
</context>
<context>
    <name>Day04_World_2</name>
    <message>
        <source>He wants an answer. What each will cost you is written below it.</source>
        <translation>他在等您回话。每句话要多少代价，底下都写着。</translation>
    </message>
</context>
<context>
    <name>Day04_World_3</name>
    <message>
        <source>You look a little worn. The doctor is in the camp today.</source>
        <translation>您看着有点旧了。医师今天在营地。</translation>
    </message>
</context>
<context>
    <name>Day04_World_4</name>
    <message>
        <source>That&apos;s her. Don&apos;t tell her it&apos;s nothing, she is tired of nothing.</source>
        <translation>就是她。别说“没事”，她听累了。</translation>
    </message>
</context>
<context>
    <name>Day04_World_5</name>
    <message>
        <source>Get treated, if you need it. Then say goodbye, so that I can enter you as gone.</source>
        <translation>要治就在这儿治。治不治都请道个别，我好记“已出”。</translation>
    </message>
</context>
<context>
    <name>Day04_World_6</name>
    <message>
        <source>Last on the list, the drillmaster. Others teach you things, he takes them away.</source>
        <translation>最后一位，教头。别人教您学，他教您忘。</translation>
    </message>
</context>
<context>
    <name>Day04_World_7</name>
    <message>
        <source>The fewer cards, the sooner the good ones come. Ask him to strike one out.</source>
        <translation>牌越少，好牌来得越勤。请他划掉一张。</translation>
    </message>
</context>
<context>
    <name>Day04_World_8</name>
    <message>
        <source>Choose the one you least like to draw. I&apos;ll strike it out, I have a ruler.</source>
        <translation>挑一张最不想抽到的。我来划，我有尺子。</translation>
    </message>
</context>
<context>
    <name>Farewell</name>
    <message>
        <source>Thank you for carrying the banner</source>
        <translation>谢谢你，一路扛着这面旗</translation>
    </message>
    <message>
        <source>The fire is kept burning. Come back whenever you like.</source>
        <translation>火一直燃着，随时回来坐坐。</translation>
    </message>
    <message>
        <source>Tell others about it</source>
        <translation>告诉更多人</translation>
    </message>
    <message>
        <source>To the main menu</source>
        <translation>回主菜单</translation>
    </message>
</context>
<context>
    <name>Gain</name>
    <message>
        <source>For the road</source>
        <translation>路上用得着</translation>
    </message>
</context>
<context>
    <name>Lesson</name>
    <message>
        <source>Go on</source>
        <translation>继续</translation>
    </message>
    <message>
        <source>Skip the lessons</source>
        <translation>跳过教程</translation>
    </message>
</context>
<context>
    <name>OrImage</name>
    <message>
        <source>or</source>
        <translation>或</translation>
    </message>
</context>
<context>
    <name>SingleGameEndUI</name>
    <message>
        <source>Go on</source>
        <translation>继续</translation>
    </message>
    <message>
        <source>From now on, these may turn up on the road</source>
        <translation>从今往后，路上会遇见它们</translation>
    </message>
    <message>
        <source>Press to go on</source>
        <translation>点按继续</translation>
    </message>
</context>
<context>
    <name>Stories</name>
    <message>
        <source>Skip</source>
        <translation>跳过</translation>
    </message>
</context>
</TS>
