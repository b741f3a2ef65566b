/*
 * Exercises custom presets through the API and checks the official curves directly on `eqModels`.
 * The requests share one valid body for mossane, whose gains run from -6 to 2 on ten bands, and
 * the tests vary it one fault at a time. Each test signs in with its own phone numbers, so presets
 * of one don't count towards another's limit.
 */
import { expect, test } from "vitest";
import { MODEL_IDS } from "../devices/seed";
import { ApiClient } from "../testing";
import { eqModels } from "./seed";

const flat = Array<number>(10).fill(0);
const body = { modelId: MODEL_IDS.mossane, presetName: "Mine", gains: flat };
const init = async (user: ApiClient, modelId = body.modelId) => (await user.call(`GET /eq/app/init?modelId=${modelId}`)).data;

test("a custom preset is kept for its user and model, and its deletion ends its selection", async () => {
  const [owner, stranger] = [await ApiClient.forUser("13900000001"), await ApiClient.forUser("13900000002")];
  const { data: id } = await owner.call("POST /eq/app/custom", body);
  const selection = { modelId: body.modelId, sourceType: 3, refId: id };
  await owner.call("POST /eq/app/active", selection);
  // The edit comes after the activation, to show that the selection survives it. A gain of 2 is
  // just within the model's maximum.
  await owner.call(`PUT /eq/app/custom/${id}`, { ...body, gains: flat.with(0, 2) });
  // The body is valid for the stranger too, so only ownership can cause these refusals.
  for (const operation of [`PUT /eq/app/custom/${id}`, `DELETE /eq/app/custom/${id}`, "POST /eq/app/active"])
    expect((await stranger.call(operation, { ...body, ...selection })).code).toBe(500);

  const { presets, active } = await init(owner);
  expect(presets.at(-1)).toEqual({ id, type: "custom", name: "Mine", gains: flat.with(0, 2) });
  expect(active).toEqual({ sourceType: 3, refId: id });
  for (const other of [await init(stranger), await init(owner, MODEL_IDS.tiravo)]) expect(other.presets.at(-1).type).toBe("official");

  await owner.call(`DELETE /eq/app/custom/${id}`);
  expect(await init(owner)).toEqual(await init(stranger));
});

test("the fourth custom preset of a model is refused", async () => {
  const user = await ApiClient.forUser("13900000003");
  for (let count = 0; count < 3; count += 1) await user.call("POST /eq/app/custom", body);
  expect(await user.call("POST /eq/app/custom", body)).toEqual({ code: 500, msg: "MAX_CUSTOM_LIMIT", message: "MAX_CUSTOM_LIMIT" });
  // A null model means the player, which has a count of its own.
  expect((await user.call("POST /eq/app/custom", { ...body, modelId: null })).code).toBe(200);
});

// In turn: a blank name, one band instead of ten, a gain of 3 above the maximum of 2, zero Q
// values, and a model without an equaliser.
test.each([{ presetName: " " }, { gains: [0] }, { gains: flat.with(0, 3) }, { qvalues: flat }, { modelId: 999 }])(
  "a preset with %j is refused",
  async (fault) => {
    const user = await ApiClient.forUser("13900000004");
    expect((await user.call("POST /eq/app/custom", { ...body, ...fault })).code).toBe(500);
  },
);

test("every official curve lies on its model's scale", () => {
  for (const { spec, presets } of eqModels.values()) {
    // Presets that select a built-in mode have no gains and are passed over.
    const gains = presets.flatMap((preset) => preset.gains ?? []);
    expect(gains.filter((gain) => !(gain >= spec.minGain && gain <= spec.maxGain && gain % spec.step === 0))).toEqual([]);
  }
});
