import { ref, watch } from "vue";
import type { MvStoryboard, StoryboardScene } from "@api/mvDrafts";
import { showToast } from "@/kit/dialogs";
import { useInnerAudio } from "@/kit/useInnerAudio";
import { translate } from "@/locale";
import { guardTaps } from "@/utils/guardTaps";

/** The scene at a second of the song: the last one after its end, and -1 in a gap. */
function findCurrentSceneIndex(seconds: number, scenes: StoryboardScene[]) {
  if (seconds >= (scenes.at(-1)?.time.endTime ?? 0)) return scenes.length - 1;
  return scenes.findIndex(({ time }) => time.startTime <= seconds && seconds < time.endTime);
}

/** Plays a storyboard's song. The current scene follows the song, and the song follows a scene that the user picks. */
export function useScenePlayback(storyboard: () => MvStoryboard | undefined) {
  const current = ref(0);
  /** In seconds, up to the last scene's end. */
  const position = ref(0);
  const scenes = () => storyboard()?.list ?? [];
  let isAudioEnded = false;

  const song = useInnerAudio({
    isMain: true,
    track: () => storyboard() && { title: storyboard()!.title, cover: storyboard()!.image },
    keys: { next: () => goToScene(current.value + 1), previous: () => goToScene(current.value - 1), seek: goToSecond },
    onEnded: () => (isAudioEnded = true),
    onError: () => showToast(translate("showToast.loadFailed")),
    onTimeUpdate(seconds) {
      position.value = Math.min(seconds, scenes().at(-1)?.time.endTime ?? 0);
      // Forward only: a seek may land just before its scene.
      current.value = Math.max(current.value, findCurrentSceneIndex(seconds, scenes()));
    },
  });

  function goToSecond(seconds: number, index = findCurrentSceneIndex(seconds, scenes())) {
    isAudioEnded = false;
    if (index >= 0) current.value = index;
    position.value = seconds;
    song.seek(seconds);
  }

  function goToScene(index: number) {
    const scene = scenes()[index];
    if (scene && index !== current.value) goToSecond(scene.time.startTime, index);
  }

  watch(
    () => storyboard()?.selectSong?.fileUrl,
    (url) => {
      if (url) song.load(url);
    },
    { immediate: true },
  );
  watch(song.isPlaying, (isPlaying) => {
    if (isPlaying && isAudioEnded) goToSecond(0, 0);
  });

  return {
    current,
    position,
    isPlay: song.isPlaying,
    changeCurrent: guardTaps(goToScene, 200),
    changeAudioPlay: guardTaps(() => (song.isPlaying.value = !song.isPlaying.value), 1000),
  };
}
