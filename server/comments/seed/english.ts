/** Comments on the songs with English titles. */
export const english = `
# Northbound Lights
Saoirse Lynn: Played this at the last petrol station before the pass. The man at the till asked what it was, so now there are two of us.
  Jonas Fjell: That's more or less the road it was written on. Mind the ice.
  Theo Marsh: A petrol station is the highest honour a driving song can get.
Mira Solen: "I packed a coat, a cup, a promise" is the whole move out of my first flat in one line.
阿澈: 半夜一点的高架，前后都没有车，这首歌一响，路灯就开始打拍子。
  Jonas Fjell: Somebody translated this for me and it made my week. Thank you.
  阿澈: 那我再开一圈。
Noor Adani: The static before the second verse isn't a sample, is it? It sounds like a real radio losing a real station.
  Jonas Fjell: A real one. My mother's kitchen radio, held up to the window.
  Noor Adani: I knew it. You can hear the window.
Theo Marsh: I don't even drive. I listen to this on the night bus, in the front seat upstairs, and pretend.
Ines Corval: The bass comes in exactly one bar later than you expect, and that bar is the best part of my day.
林间听雨: 听到 "someone's left the porch light on" 的时候，刚好看见我家阳台的灯还亮着。
Ada Quill: My sister moved north in March. I sent her this instead of a letter. She sent back a photo of a motorway.
  Saoirse Lynn: That is a letter.
Elio Brandt: Try it with the equaliser flat and the window open a finger wide. The wind is in the right key.
柏舟: 耳机里左边是雨刷，右边是合成器，中间是我。
Noor Adani: Three years sober tonight. Drove past the old bar with this on and didn't even slow down.
  Jonas Fjell: This comment is worth more than the song. Well done, you.
  Mira Solen: Three years! Hold the road.
  小满: 恭喜你，真的了不起。
Theo Marsh: Does anybody else hum the synth line when indicating left?
南枝: 从南方一路往北开了两天，到家的时候副歌正好唱到蓝天。
Ines Corval: Came for the drums, stayed for the porch light.

# Paper Satellites
Theo Marsh: We had the cardboard rocket too. Ours never got past the washing line either.
  Ada Quill: Nobody's did. That's where space begins.
Jonas Fjell: My daughter asks for "the ceiling song" every Friday. The kitchen lights stay on, as instructed.
小满: 贴在天花板上的夜光星星，搬家的时候一颗都没舍得撕。
  Ada Quill: Leave them for the next kid. They'll know what to do.
Noor Adani: That little hiccup before "spin me round" — please tell me it was an accident.
  Ada Quill: Take two, I laughed. Take nine was perfect and dead, so we kept take two.
Saoirse Lynn: Three minutes shorter than my commute and I still arrive in a better mood.
Elio Brandt: Those claps are slightly late on purpose and I will defend them to anyone.

# Second Cup
Elio Brandt: The brushes on that snare sound like somebody sweeping up the afternoon.
  Ines Corval: He really was sweeping, between takes. We left some of it in.
林间听雨: 咖啡馆打烊前最后一首总是它，老板说放完再走，于是大家都不急着走。
Mira Solen: Proposed over the second cup, quite literally. She said, "Darling, take it slow." We're getting married in June.
  Ines Corval: I'm crying into the first cup. Congratulations, both of you!
  Ada Quill: Play it at the wedding, but not too fast.
Theo Marsh: I don't like jazz. I have listened to this forty times. I don't know what to tell you.
  Saoirse Lynn: You like jazz.
Noor Adani: The double bass through proper earphones: you can hear his fingers let go of the string.

# Window Study
Ines Corval: I've written two chapters to this. The pause after the first page turns my own page for me.
南枝: 琴凳吱了一声，没有剪掉，真好。像有人刚刚坐下。
  Elio Brandt: The stool has asked for a credit.
Ada Quill: My grandmother taught piano for fifty years and doesn't speak much any more. She played the left hand along on the table.
  Elio Brandt: Please tell her the left hand was always the difficult one.
  柏舟: 看到这里，停下来听了第二遍。
Jonas Fjell: Is there sheet music anywhere? Asking for two clumsy hands.

# Salt on the Gate
Jonas Fjell: "My mother hung her shirts to dry like sails without a ship." I had to put down the washing.
  Saoirse Lynn: Mine did. She's heard it now and says the shirts were perfectly ordinary.
Theo Marsh: Our old house has been painted too. We drive past it and nobody says anything until the roundabout.
Ada Quill: You can hear that it's one guitar, one microphone and one go.
  Saoirse Lynn: And one dog, at 1:04, if you turn it up.
  Ada Quill: I've just found the dog. Best song of the year.
一苇: 我们那里没有海，只有一条河。可是木门关不上，这件事是一样的。

# Loud as the Weather
Noor Adani: I sang this in the car wash. Recommended.
Elio Brandt: Thirty kilos on the bar yesterday, thirty-five today. I blame the second chorus.
  Theo Marsh: Lift with the verse. The chorus is for showing off.
阿澈: 打雷的时候外放，邻居以为我把雷录下来了。
Ines Corval: I'm a librarian. I have been whispering for eleven years. Thank you for this.
  Theo Marsh: Ines, this one's yours from now on.
  Saoirse Lynn: I'd read that book. Loudly.

# Last Bus Blues
Saoirse Lynn: The lamppost gets the best part of the conversation.
  Elio Brandt: He'd been rehearsing longer than I had.
柏舟: 真的错过了末班车，走了四十分钟，这首歌循环了二十二遍。
  Elio Brandt: Twenty-two! I owe you a taxi.
Theo Marsh: That bend at 0:47 goes a little further than is decent.

# Where the Map Ends
Mira Solen: Put this on at the top of the ridge and forgot to take the photo.
  Noor Adani: Then you've been there properly.
Jonas Fjell: "All that is lost is on loan." I lost my dad in autumn. I've written that on the first page of his walking diary.
  Noor Adani: Thank you for telling me, Jonas. I hope the diary still has empty pages.
  林间听雨: 抱抱你。愿你继续把路走下去。
Ada Quill: When the strings open up I always check whether somebody has opened a door.

# Glass Harbour
Noor Adani: Six in the morning, first ferry, nobody talking. It was made for this and I'm not taking questions.
Elio Brandt: The gull reading last week's paper has more character than most films I saw this year.
  Mira Solen: He's real. He hates us all.
Theo Marsh: Same beat as a song I love, an entirely different sea.

# Borrowed Bicycle
Ada Quill: My bell is broken, so I sing "ring it twice" at pedestrians. It works better than the bell did.
  Saoirse Lynn: Please don't get arrested on my behalf.
小满: 下坡的时候松开双手，听这首歌，感觉整个镇子都是我的。

# Umbrella for Two
Ines Corval: Awnings really do drip in three-four time. I stood there and counted.
  Theo Marsh: I've been waiting for somebody to check.
林间听雨: 伞总是往一边歪，歪的那一边就是答案。

# Letters from the Orchard
Saoirse Lynn: The dog at half past five. I wasn't ready for the dog.
  Jonas Fjell: He's fine, for the record. Fourteen, deaf, still punctual.
Noor Adani: Wrote an actual letter after this. With a stamp! I had to ask where one puts it.

# Garage Door
Theo Marsh: "The drummer broke the lawnmower, the lawnmower broke us" is the finest band biography ever written.
  Ada Quill: The uncle would like his lawnmower back.
Elio Brandt: Two more and it rains. It did rain. I respect that.

# Left-Hand Shoe
Theo Marsh: My landlord has heard this through the wall so often that he hums the answer lines.
  Mira Solen: That's a duet. You should be splitting the rent.

# Breathing Room
Ines Corval: Slept through the night for the first time since the baby. So did the baby.
  Mira Solen: That's the review I'm framing.

# The Lantern Keeper
Jonas Fjell: I worked on a supply boat for a winter. You look for that light more than you'd admit.
  Saoirse Lynn: And somebody was looking for yours.

# Neon Orchard
Saoirse Lynn: Danced to this in the kitchen with a colander on my head. No regrets.
  Elio Brandt: The colander is in the official choreography now.

# Coffee Gone Cold
Theo Marsh: I let mine go cold on purpose, to match.

# Snowfall at 4 a.m.
Ada Quill: Night shift on the ward. Snow outside, this in one ear, the monitors in the other. They were nearly in time.
  Jonas Fjell: Thank you for being awake for the rest of us.
`;
