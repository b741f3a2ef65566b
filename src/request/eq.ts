import { type CustomPresetBody, type EqInitData, eqApi } from "@api/eq";
import type { Id } from "@api/operation";
import { type BandParams, defaultQValues, resolveBandCount } from "@/utils/eqBands";
import { callsOf } from "./calls";
import { doneWhen } from "./doneWhen";
import { newRecords } from "./newRecords";

const calls = callsOf(eqApi);

type CustomPreset = CustomPresetBody & Partial<BandParams> & { bandCount?: number };

/** The body of a custom preset. Frequencies or filters never go without Q values, which the server spells `qvalues`. */
export function attachBandParams(preset: CustomPreset): CustomPresetBody {
  const { modelId, presetName, gains, freqs, filters, bandCount } = preset;
  const qvalues = preset.qValues ?? preset.qvalues ?? (freqs || filters ? defaultQValues(resolveBandCount(gains, bandCount)) : undefined);
  return { modelId, presetName, gains, ...(freqs && { freqs }), ...(filters && { filters }), ...(qvalues && { qvalues }) };
}

/** The server puts its record into `data`, or beside `code`. */
export type EqReply = (EqInitData & { data?: EqInitData | null }) | null | undefined;

export const unwrapEqInit = (reply: EqReply): EqInitData => (Array.isArray(reply?.presets) || reply?.spec ? reply : (reply?.data ?? {}));

/** Without a model id: the player's presets. A body with code 200 counts as success under any HTTP status. */
export const getEqInit = (modelId?: number | null) =>
  calls.getEqInit(modelId ? { modelId } : {}).catch((refusal) => {
    if (Number(refusal?.code) !== 200) throw refusal;
    return refusal as ReturnType<typeof calls.getEqInit>;
  });

const presetsOf = async (modelId: number | null) => unwrapEqInit(await getEqInit(modelId)).presets ?? [];

export const { activateEqPreset } = calls;

export async function createCustomEqPreset(preset: CustomPreset) {
  const findNew = await newRecords(
    () => presetsOf(preset.modelId),
    ({ id }) => id,
  );
  return calls.createCustomEqPreset(attachBandParams(preset), {
    async findOut() {
      const created = await findNew(({ type }) => type === "custom");
      return created && { data: created.id };
    },
  });
}

export const updateCustomEqPreset = (preset: CustomPreset & { id: Id }) =>
  calls.updateCustomEqPreset({ id: preset.id, ...attachBandParams(preset) });
export const deleteCustomEqPreset = (id: Id, modelId: number | null) =>
  calls.deleteCustomEqPreset(
    { id },
    {
      findOut: doneWhen(
        async () => !(await presetsOf(modelId)).some((preset) => preset.type === "custom" && String(preset.id) === String(id)),
      ),
    },
  );
