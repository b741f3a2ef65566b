import type { Catalogue } from "./types";

/** The songs of each recording. Songs without words of their own are sung to the recording's. */
export const english: Catalogue = {
  "northbound-lights": [
    { title: "Northbound Lights", by: "Jonas Fjell", styles: "electronic,pop", moods: "driving_travel,late_night_think" },
    {
      title: "Glass Harbour",
      by: "Mira Solen",
      styles: "electronic,indie",
      moods: "morning_awake,missing",
      words: `
        The harbour counts its masts in silence
        A crane leans in to hear the tide
        I traced your name on frosted windows
        and watched it slowly run and slide
        Glass harbour, glass harbour
        hold the morning in your hand
        Don't let go, don't let go
        till the ferries understand
        A gull is reading last week's paper
        The fog has borrowed all the boats
        I kept the stone you gave in April
        It warms the pocket of my coat
        nothing here is ever gone`,
    },
    {
      title: "Neon Orchard",
      by: "Elio Brandt",
      styles: "electronic,dance,k_pop",
      moods: "exciting,party,driving_travel",
      words: `
        We planted signs where trees had been once
        They bloomed in pink and gasoline
        You picked a word and let it flicker
        the brightest fruit I've ever seen
        Neon orchard, neon orchard
        hum until the streets are sweet
        Stay a while, stay a while
        there's a rhythm in the heat
        A taxi turns its roof to amber
        The bakers raise their metal doors
        I tied my shoes beneath your window
        and heard the music through the floors
        leave the smallest letter on`,
    },
  ],

  "paper-satellites": [
    { title: "Paper Satellites", by: "Ada Quill", styles: "pop,indie", moods: "joyful,nostalgic" },
    {
      title: "Borrowed Bicycle",
      by: "Saoirse Lynn",
      styles: "pop,indie,acoustic",
      moods: "fresh,joyful,beach_vacation",
      words: `
        I borrowed someone's yellow bike
        It rang its bell at every tree
        You wore a helmet like a crown
        and steered the morning back to me
        Ring it twice, ring it twice
        till the pigeons clap
        We go downhill with no hands on
        all the day is in our lap
        Nothing's late and nothing's wrong
        Put the whole town on the map
        The baker waved a loaf at us
        The priest pretended not to see
        We left a ribbon on the seat
        and half a plum for company
        till the bridges nap`,
    },
    {
      title: "Sugar on the Strings",
      by: "Noor Adani",
      styles: "pop,j_pop,k_pop",
      moods: "celebration,party,fresh",
      words: `
        You tuned the room to something pink
        The kettle joined us half a beat
        My sneakers learned a brand new step
        and taught it quickly to the street
        One, two, jump, one, two, jump
        till the windows wink
        There is sugar on the strings
        every note has tiny wings
        If you're shy, then hum along
        You don't need to know the song
        We wrote the chorus on a cup
        We washed it off and wrote it new
        The neighbours came to make complaints
        and stayed to sing the second through
        till the curtains blink`,
    },
    { title: "Paper Satellites (Bedroom Version)", by: "Theo Marsh", styles: "indie,j_pop", moods: "nostalgic,healing" },
  ],

  "second-cup": [
    { title: "Second Cup", by: "Ines Corval", styles: "jazz,acoustic", moods: "coffee_time,romantic" },
    {
      title: "Umbrella for Two",
      by: "Theo Marsh",
      styles: "jazz,film_soundtrack",
      moods: "rainy_walk,romantic,coffee_time",
      words: `
        One umbrella, four wet shoes
        Every puddle wants a dance
        You hum something by the sea
        I hum back and take my chance
        Awnings drip in three-four time
        Taxis yawn and roll on by
        You say we should find a roof
        I say, honey, let it cry
        Shops put on their evening lamps
        Mannequins pretend to smile
        We have got a striped balloon
        that has followed us a while
        One umbrella, leaning left
        so that you stay warm and dry
        If the weather asks for us
        say we've learned to like the sky
        Every map inside my coat
        has been softened by the rain
        Let the corners fall apart
        All of them still spell your name
        One umbrella, inside out
        One more corner, one more try
        You say, look, the rain has stopped`,
    },
    { title: "Second Cup (After Closing)", by: "Elio Brandt", styles: "jazz,blues", moods: "late_night_think,relaxing" },
  ],

  "window-study": [
    { title: "Window Study", by: "Elio Brandt", styles: "classical,instrumental", moods: "focus_study,peaceful" },
    { title: "五月的走廊", by: "南枝", styles: "classical,instrumental", moods: "fresh,morning_awake" },
    {
      title: "Prelude for an Empty Room",
      by: "Ines Corval",
      styles: "classical,film_soundtrack,instrumental",
      moods: "lonely,focus_study",
    },
    { title: "旧琴房", by: "柏舟", styles: "classical,soundtrack,instrumental", moods: "nostalgic,focus_study" },
    { title: "Dust in Sunlight", by: "Ada Quill", styles: "instrumental,soundtrack", moods: "winter_sunshine,relaxing" },
  ],

  "salt-on-the-gate": [
    { title: "Salt on the Gate", by: "Saoirse Lynn", styles: "acoustic,guitar,indie", moods: "nostalgic,missing" },
    {
      title: "Letters from the Orchard",
      by: "Jonas Fjell",
      styles: "acoustic,guitar",
      moods: "healing,missing,winter_sunshine",
      words: `
        You wrote me from the orchard house
        the apples coming late
        The dog still waits for half past five
        and sleeps beside the gate
        You said the well was low this year
        but sweeter than before
        You pressed a leaf between the lines
        I've got it on my door
        So write me when the ladder's down
        and tell me how it grew
        There's room upon the kitchen wall
        for every word from you
        The postman's getting old like us
        he whistles out of time
        He says the hill gets steeper now
        I tell him, so does mine
        There's snow upon the orchard now
        I'm writing this to you`,
    },
    {
      title: "Tin Roof Summer",
      by: "Noor Adani",
      styles: "guitar,acoustic,reggae",
      moods: "beach_vacation,nostalgic,joyful",
      words: `
        We had a summer made of tin
        it rattled when it rained
        We slept beneath it, three in rows
        and never once complained
        We stole a melon from the moon
        or so my brother swore
        We ate it on the railway bank
        and threw the moon the core
        Oh, tin roof summer, sing to me
        the way you used to sing
        A hundred thousand little drums
        and not a broken thing
        They've put a proper ceiling in
        It's quiet as a stone
        I lie awake and miss the noise
        that never left alone
        A hundred thousand little drums
        are playing me back home`,
    },
  ],

  "loud-as-the-weather": [
    { title: "Loud as the Weather", by: "Theo Marsh", styles: "rock,punk,electric_guitar", moods: "exciting,workout_fitness" },
    {
      title: "Garage Door",
      by: "Ada Quill",
      styles: "punk,rock,metal",
      moods: "exciting,celebration",
      words: `
        We practise in my uncle's garage
        between the paint and rust
        The drummer broke the lawnmower
        The lawnmower broke us
        Open up, open up
        let the neighbours complain
        Three chords and a garage door
        two more and it rains
        We don't have a record deal
        we've got extension leads
        play it again
        The quiet ones invented sleep
        and we invented this
        The singer lost his voice in June
        The bass went out to look
        They found it in the swimming pool
        and wrote it in a book`,
    },
    {
      title: "Iron Season",
      by: "Jonas Fjell",
      styles: "metal,rock,electric_guitar",
      moods: "workout_fitness,exciting",
      words: `
        The furnace wrote its name in red
        across the mountain's face
        The hammers woke the sleeping lead
        and set the dark ablaze
        Hear it ring, hear it ring
        under the frozen ground
        This is the iron season
        hard as the frost
        We carry the fire
        whatever it cost
        no one is lost
        The winter has a thousand teeth
        and we have twice as many
        The wolves sat down to hear us play
        The pines began to lean
        We burned the old year's armour up
        and wore the smoke as clean`,
    },
    { title: "Loud as the Weather (Live Take)", by: "Mira Solen", styles: "rock,punk,metal", moods: "party,workout_fitness" },
  ],

  "last-bus-blues": [
    { title: "Last Bus Blues", by: "Elio Brandt", styles: "blues,electric_guitar", moods: "lonely,late_night_think" },
    {
      title: "Left-Hand Shoe",
      by: "Mira Solen",
      styles: "blues,guitar,electric_guitar",
      moods: "joyful,coffee_time",
      words: `
        I got a left-hand shoe, babe
        and it's walking on its own
        I said I got a left-hand shoe, babe
        It went looking for the right one
        and it hasn't telephoned
        My landlord likes my records
        but he'd like the rent much more
        Oh yes, he really likes my records
        So I play a little louder
        and I dance him out the door`,
    },
    {
      title: "Coffee Gone Cold",
      by: "Ines Corval",
      styles: "blues,jazz,r_b",
      moods: "melancholic,lonely,coffee_time",
      words: `
        My coffee's cold as Monday
        and it's only Sunday night
        I said my coffee's cold as Monday
        There's a ring upon the table
        where the two of us were right
        The jukebox took my quarter
        and it played somebody's song
        Lord, that old jukebox took my quarter
        I know every word by heart now
        and I get the last one wrong`,
    },
  ],

  "where-the-map-ends": [
    { title: "Where the Map Ends", by: "Noor Adani", styles: "film_soundtrack,soundtrack", moods: "healing,driving_travel" },
    {
      title: "The Lantern Keeper",
      by: "Saoirse Lynn",
      styles: "film_soundtrack,ballad",
      moods: "touching,peaceful",
      words: `
        There is a tower made of tides
        and in the tower, one small flame
        I have kept it all my life
        for a boat without a name
        Burn for me, burn for me
        out to the rim of the night
        No one is late who is looking for light
        Let the hours come and go
        Let the storm write down its song
        I will leave the window wide
        It was yours the whole time long`,
    },
    {
      title: "Birds of Paper",
      by: "Ada Quill",
      styles: "soundtrack,world_music",
      moods: "meditation,healing,missing",
      words: `
        We folded birds from shipping charts
        and set them on the window ledge
        By the morning they had gone
        leaving salt along the edge
        Fly for me, fly for me
        into the white of the air
        Everything folded is going somewhere
        Bring me word of quiet seas
        Bring the colour of the ice
        Tell the ones who went before
        we have lit the lanterns twice`,
    },
  ],
};
