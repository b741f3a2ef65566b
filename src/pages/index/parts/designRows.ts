/*
 * Turns the choices in the customization store into rows for a summary: a title, an icon, the
 * choice as a series of pieces, an optional note and a price. Small helpers build the pieces and
 * give undefined for what is absent, which compact then drops. Faceplate and logo have several
 * modes with different layouts, so each has a function of its own whose result is spread into its
 * row. Nothing is stored here; the rows are worked out anew from the store at every call.
 */
import { compact } from "es-toolkit";
import type { IconName } from "@/components/app-icon/icons";
import { type MessageKey, translate } from "@/locale";
import { settings } from "@/settings";
import type { CustomizationStore } from "@/store/customization";
import { optionAt, priceOf } from "@/store/customization/design";
import { faceplateModes, logoModes } from "@/store/customization/state";
import { optionName, shellColourOf } from "@/store/customization/designTexts";

/**
 * Has exactly one key, so a template can tell by the key present whether to show words, an image
 * or a colour.
 */
type Piece = { text: string } | { picture: string } | { colour: string };

interface DesignRow {
  title: MessageKey;
  icon: IconName;
  /**
   * Shown in this order. An empty list means that nothing has been chosen for the part.
   */
  choice: Piece[];
  /** A line of its own below the choice. */
  note?: string;
  price: number;
}

/**
 * Joins without a separator, so callers pass their own spaces and punctuation.
 */
const text = (...words: string[]) => ({ text: words.join("") });
const picture = (address?: string) => (address ? { picture: address } : undefined);
/**
 * Needs more than one character, so neither "" nor a lone "#" becomes a swatch.
 */
const swatch = (colour = "") => (colour.length > 1 ? { colour } : undefined);
/**
 * Without a value the label goes too, which leaves the row without a note.
 */
const labelled = (label: MessageKey, value?: string) => (value ? `${translate(label)}:${value}` : undefined);

function faceplateChoice(store: CustomizationStore): Pick<DesignRow, "choice" | "note"> {
  const { faceplate } = store.chosen;
  const [first] = faceplate;
  // The row itself remains, with its title and price, so the summary keeps its shape.
  if (!first) return { choice: [] };
  // The colour mode is the one that names all chosen options, as in "A, B"; the other modes use
  // the first option alone.
  if (store.customCurrent === faceplateModes.colour) {
    const values = faceplate.map(optionName).join(", ");
    return { choice: compact([text(values), swatch(optionAt(store, "customColorCurrent")?.optionValue)]) };
  }
  // Has to follow the colour check: what gets here is any mode but colour and picture. Without an
  // image only the text remains.
  if (store.customCurrent !== faceplateModes.picture) return { choice: compact([text(first.optionValue, ": "), picture(first.image)]) };
  return {
    choice: first.image ? [text(translate("order.uploadGraphics"), "： "), { picture: first.image }] : [],
    note: labelled("order.remarks", store.customList[faceplateModes.picture]?.firstLevel.exti),
  };
}

function logoChoice(store: CustomizationStore): Pick<DesignRow, "choice" | "note"> {
  const [first, second] = store.chosen.logo;
  if (!first) return { choice: [] };
  const [left, right] = [translate("order.left"), translate("order.right")];
  if (store.logoCurrent === logoModes.letters) {
    // Both sides are always written out. With letters chosen for the left alone, the text after
    // the right label is empty.
    return { choice: [text(`${translate("order.customText")}:${left}，${first.optionValue}; ${right}，${second?.optionValue ?? ""}`)] };
  }
  // Each side's label stays even if its picture is missing, so a single picture can still be
  // matched to its side.
  if (store.logoCurrent === logoModes.pictures) {
    return {
      choice: compact([text(left), picture(first.image), text(" ，", right), picture(second?.image)]),
      note: labelled("order.remarks", store.logoList[logoModes.pictures]?.firstLevel.exti),
    };
  }
  const name = text(translate("order.officialPresets"), "logo:", first.optionValue);
  // The preset's image is a path below the asset address. It is checked before joining, because
  // the base address alone would pass as a picture.
  return { choice: compact([name, picture(first.image && settings.assetBaseUrl + first.image)]) };
}

/** What has been chosen for each part, and what it costs. */
export function designRows(store: CustomizationStore, shellSeparator: string): DesignRow[] {
  // The result has five rows in a fixed order, whatever has been chosen. A part without a choice
  // is an empty list here, so its first entry is checked before use.
  const { faceplate, shell, logo, privateMold } = store.chosen;
  return [
    { title: "order.panelModel", icon: "earbuds", choice: [text(store.model?.spuName ?? "")], price: store.model?.basePrice ?? 0 },
    {
      title: "order.customPrivateMold",
      icon: "user",
      choice: [text(store.getNavName())],
      note: privateMold[0] && `${translate("order.contactInfo")}:${privateMold[0].optionValue}`,
      price: priceOf(privateMold),
    },
    { title: "order.panelCustomization", icon: "brush", ...faceplateChoice(store), price: priceOf(faceplate) },
    {
      title: "other.cavityCustom",
      icon: "shield",
      choice: compact([text(shell.map(optionName).join(shellSeparator)), swatch(shellColourOf(store, shell[1]?.optionValue))]),
      price: priceOf(shell),
    },
    { title: "order.logoCustomization", icon: "spark", ...logoChoice(store), price: priceOf(logo) },
  ];
}
