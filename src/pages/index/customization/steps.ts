/*
 * Lists the steps as literals checked against MessageKey and derives StepKey from them, so an
 * added step widens the type by itself.
 */
import type { MessageKey } from "@/locale";

export const steps = [
  { key: "type", name: "order.panelModel" },
  { key: "privateMold", name: "order.customPrivateMold" },
  { key: "custom", name: "order.panelCustomization" },
  { key: "cavity", name: "other.cavityCustom" },
  { key: "logo", name: "order.logoCustomization" },
] as const satisfies { key: string; name: MessageKey }[];

export type StepKey = (typeof steps)[number]["key"];
