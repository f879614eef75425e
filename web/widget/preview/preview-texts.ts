/*
 * Gives one label to three submit texts; without one, the shared defaults are returned uncopied.
 */
import { DEFAULT_TEXTS } from "../store/default-texts";
import type { WidgetTexts } from "../store/texts";

export function buildPreviewTexts(label?: string): WidgetTexts {
  if (!label) return DEFAULT_TEXTS;
  return { ...DEFAULT_TEXTS, prechat_submit_label: label, offline_form_submit_label: label, submit: label };
}
