/*
 * Lists, binds and unbinds the speakers of the calling user. Two fields carry the ownership:
 * userId names the latest owner, and boundAt tells whether the binding is in force, with 0 for
 * none. Unbinding clears only boundAt, so the same user finds the old settings on binding again,
 * while a different user's binding resets the speaker first.
 */
import type { DeviceBinding, speakerApi } from "@api/speaker";
import type { CallOf } from "../core/implement";
import { refuse } from "../core/operation";
import { connectHistory, deviceModels } from "../devices/records";
import { MODEL_IDS } from "../devices/seed";
import { users } from "../users/records";
import { customWallpapers, ownSpeaker, speakers, speakersOf } from "./records";
import { factoryState } from "./seed";

type Api = typeof speakerApi;

export function getDeviceBindings(call: CallOf<Api["getDeviceBindings"]>): { data: DeviceBinding[] } {
  const modelName = deviceModels.get(MODEL_IDS.speaker)?.modelName;
  const picture = "/static/new-ui8/8.png";
  const model = { modelName, modelIcon: picture, modelIconEn: picture };
  return { data: speakersOf(call.requireUser().userId).map(({ deviceId, deviceName }) => ({ deviceId, deviceName, ...model })) };
}

/** Binding one's own speaker again succeeds, since the call may be retried. */
export function bindDevice(call: CallOf<Api["bindDevice"]>) {
  const { userId } = call.requireUser();
  const speaker = speakers.get(call.body.deviceId) ?? refuse("This speaker is unknown", "设备不存在", call);
  const { deviceId } = speaker;
  if (speaker.userId !== userId) {
    // The binding only protects an owner who is still in users, so a speaker whose owner is gone
    // can be taken over.
    if (speaker.boundAt && users.get(speaker.userId)) refuse("This speaker is bound to another account", "设备已被其他账号绑定", call);
    // The new owner gets nothing of the last one's: no pictures, audio or password.
    for (const { id } of customWallpapers.filter((custom) => custom.deviceId === deviceId)) customWallpapers.remove(id);
    // userId and boundAt come after the spread, so no factory value can replace them.
    speakers.update(deviceId, { ...factoryState(), userId, boundAt: 0 });
  }
  // When the owner binds again, an existing time is kept; only a 0 becomes the current time.
  speakers.update(deviceId, { boundAt: speaker.boundAt || Date.now() });
  connectHistory.set(userId, MODEL_IDS.speaker);
}

export function unbindDevice(call: CallOf<Api["unbindDevice"]>) {
  const { deviceId, userId } = ownSpeaker(call, call.params.deviceId);
  // The path gives the user id as text, hence the String() before comparing.
  if (call.params.userId !== String(userId)) refuse("You can only unbind your own speaker", "只能解绑自己的设备", call);
  speakers.update(deviceId, { boundAt: 0 });
}
