/** What the catalogue's templates are written with. */

import { type CampaignRule, newRuleId } from "../model/campaign-rule";
import { getLibraryImage, type LibraryImageName } from "../model/image-library";
import type { CampaignTemplateDefinition, TemplateButton } from "./campaign-template.types";

/**
 * No value is set, so the builder sends the label itself as the value.
 */
export const reply = (text: string, role: TemplateButton["role"] = "default"): TemplateButton => ({
  type: "Message",
  text,
  role,
});

export const dismiss = (text: string): TemplateButton => ({ type: "Cancel", text, role: "default" });

/**
 * The text is both the label and, through the builder's fallback, the value, so changing the code
 * means changing one string.
 */
export const code = (text: string): TemplateButton => ({ type: "Copy", text, role: "default" });

/** The URL is left unfinished, so that the editor asks for it and no made-up link gets published. */
export const link = (text: string): TemplateButton => ({ type: "Url", text, value: "https://", role: "primary" });

/**
 * The title becomes the campaign's plain message.
 */
export const text = (titlePlaceholder: string): CampaignTemplateDefinition => ({
  messageType: "normal",
  templateType: "text",
  titlePlaceholder,
  buttons: [],
});

/**
 * The replies go through a lambda because `map` would otherwise pass the index as the role.
 */
export const quickReplies = (titlePlaceholder: string, ...replies: string[]): CampaignTemplateDefinition => ({
  messageType: "normal",
  templateType: "quick_replies",
  titlePlaceholder,
  buttons: replies.map((label) => reply(label)),
});

/**
 * The result is a recurring campaign; `announcement` reuses it and changes only the message type.
 */
export function card(
  image: LibraryImageName,
  titlePlaceholder: string,
  subtitlePlaceholder: string,
  ...buttons: TemplateButton[]
): CampaignTemplateDefinition {
  const { url, alternative_text: alternativeText } = getLibraryImage(image);
  return {
    messageType: "normal",
    templateType: "card",
    image: { url, alternativeText },
    titlePlaceholder,
    subtitlePlaceholder,
    buttons,
  };
}

/** Shown once to each visitor. */
export const announcement = (...parts: Parameters<typeof card>): CampaignTemplateDefinition => ({
  ...card(...parts),
  messageType: "announcement",
});

/**
 * Each call draws a new id, so two rules with equal fields remain distinct.
 */
const rule = (fields: Omit<CampaignRule, "id">): CampaignRule => ({ id: newRuleId(), ...fields });

/** The visitor is on a page whose URL contains one of the parts. */
export const onPages = (...parts: string[]): CampaignRule[] =>
  parts.map((value) => rule({ type: "current-page-url", operator: "contains", value }));

/**
 * Has no operator, unlike the rules that compare URLs.
 */
export const afterPages = (count: number): CampaignRule => rule({ type: "visited-pages-number", value: count });

/**
 * With "/product" and 4, it asks for at least four views of URLs that contain "/product". The
 * nested URL entry needs an id of its own.
 */
export const afterViewsOf = (url: string, count: number): CampaignRule =>
  rule({
    type: "url-match-page-view-number",
    operator: "greater-or-equal",
    value: count,
    urls: [{ id: newRuleId(), url, operator: "contains" }],
  });

/**
 * Looks at pages visited, whereas `onPages` looks at the current one.
 */
export const hasVisited = (value: string): CampaignRule => rule({ type: "visited-page", operator: "contains", value });

export const whenLeaving = (): CampaignRule => rule({ type: "exit-intent", value: true });

export const fromAds = (): CampaignRule => rule({ type: "ads-traffic", variableName: "all" });
