/*
 * Defines the refinements, the limits on the text they accept, and the menu entries that offer
 * them. An option's `request.value` identifies it throughout: as menu key, in
 * `findRefinementOption` and in analytics. `toRefinementMenuOptions` either lists the options or
 * explains in a single entry why there are none, and it routes a choice to one of two callbacks
 * depending on whether there is text yet.
 */
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { AppLocation } from "@/foundation/paths/location";
import type { IconComponent } from "@/icons/icon-component";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { HandWave } from "@/icons/lib/HandWave";
import { Professional } from "@/icons/lib/Professional";
import { Remove } from "@/icons/lib/Remove";
import { Smiles } from "@/icons/lib/Smiles";
import { Sparkles } from "@/icons/lib/Sparkles";
import { TextBlock } from "@/icons/lib/TextBlock";
import { track } from "@/services/analytics/analytics.instance";
import { type RefinementRequest, RefinementType } from "@/services/copilot/text-refinements.types";
import type { ToolbarSubmenuOption } from "../toolbar/toolbar-action.types";

export interface RefinementOption {
  label: string;
  icon: IconComponent;
  /** Its value is also the option's key. */
  request: RefinementRequest;
  withDivider?: boolean;
  pickerSearchOnly?: boolean;
}

const { Action, Sentiment, Enhance } = RefinementType;

/**
 * Exported by itself for the grammar button and also listed below, so both send the same request.
 */
export const GRAMMAR_OPTION: RefinementOption = {
  label: "Correct grammar",
  icon: CheckCircle,
  request: { type: Action, value: "correctGrammar" },
};

/**
 * The order here is the order in the menu. Each `value` must be unique, since the lookup returns
 * the first match and the menu uses it as a key.
 */
const REFINEMENT_OPTIONS: readonly RefinementOption[] = [
  { label: "Improve writing", icon: Sparkles, request: { type: Enhance, value: "enhance" } },
  GRAMMAR_OPTION,
  { label: "Make shorter", icon: Remove, request: { type: Action, value: "shorten" } },
  { label: "Make longer", icon: TextBlock, request: { type: Action, value: "expand" }, withDivider: true },
  { label: "More friendly", icon: Smiles, request: { type: Sentiment, value: "friendly" } },
  { label: "More formal", icon: Professional, request: { type: Sentiment, value: "formal" } },
  { label: "More empathetic", icon: HandWave, request: { type: Sentiment, value: "empathetic" } },
];

/**
 * Null and unknown keys both give undefined.
 */
export const findRefinementOption = (key: string | null) =>
  REFINEMENT_OPTIONS.find(({ request }) => request.value === key);

const CHARACTER_LIMIT = 5000;
/**
 * Exactly 5000 characters still pass; 5001 are over.
 */
export const isOverCharacterLimit = (length: number): boolean => length > CHARACTER_LIMIT;
/**
 * Blankness is judged on the trimmed text but length on the whole, so 4990 letters followed by 20
 * spaces count as 5010 and are refused.
 */
export const canRefine = (text: string): boolean => text.trim() !== "" && !isOverCharacterLimit(text.length);

export const REFINEMENT_FAILED = "Text refinement failed. Try again.";
export const INLINE_REFINEMENT_PLACEHOLDERS = ["Write your text, then press Enter", "Write your text"] as const;

/** How long a composer shows that an AI text has arrived. */
export const REFINEMENT_SUCCESS_DURATION = 2000;

/**
 * These names are spread unchanged into the analytics events, so renaming a field renames the
 * event's property.
 */
export interface RefinementOrigin {
  location: AppLocation;
  is_private_message: boolean;
  placement: string;
}

export const trackRefineOpened = (origin: RefinementOrigin) => void track().refineTextOpened({ ...origin });
/**
 * Reports the option's `value`, not its label, so rewording a label leaves the analytics as they
 * are.
 */
export const trackRefineUsed = (origin: RefinementOrigin, { request }: RefinementOption) =>
  void track().refineTextUsed({ ...origin, refinement_type: request.value });

interface RefinementMenu {
  isEditorEmpty?: boolean;
  isOverLimit?: boolean;
  onSelect: (option: RefinementOption) => void;
  /** Lets the agent choose a refinement first and write the text afterwards. */
  onInlineRefinementStart?: (option: RefinementOption) => void;
}

/**
 * Puts an explanation where the options would be; being disabled, it can't be chosen.
 */
const toNotice = (key: string, label: string): ToolbarSubmenuOption[] => [{ key, element: label, disabled: true }];

export function toRefinementMenuOptions(menu: RefinementMenu): ToolbarSubmenuOption[] {
  // Comes first, so the limit wins even if the editor is reported as empty.
  if (menu.isOverLimit) return toNotice("character-limit", `Max ${CHARACTER_LIMIT} characters to refine`);
  // An empty editor has nothing to send, so a choice there starts an inline refinement instead.
  // Given `onInlineRefinementStart`, all seven options are listed; without it, only the notice
  // below is.
  const choose = menu.isEditorEmpty ? menu.onInlineRefinementStart : menu.onSelect;
  // `onSelect` is required, so `choose` is missing only for an empty editor without inline
  // refinement.
  if (!choose) return toNotice("empty-editor", "Write a message to refine it");
  const toMenuOption = (option: RefinementOption) => {
    const { label, request, withDivider, pickerSearchOnly } = option;
    const icon = <Icon source={option.icon} />;
    const element = <ListItem leftNode={icon}>{label}</ListItem>;
    // `label` stays plain text beside the rendered `element`, and the click passes on the whole
    // option rather than its key.
    return { key: request.value, label, icon, element, withDivider, pickerSearchOnly, onClick: () => choose(option) };
  };
  return REFINEMENT_OPTIONS.map(toMenuOption);
}
