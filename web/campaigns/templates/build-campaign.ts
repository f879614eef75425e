/*
 * Turns a template, or the defaults when none is found, into a complete campaign object. The
 * template is looked up first, its definition becomes a message and a rich greeting, and the
 * remaining settings are then merged field by field with fallbacks. Nothing is saved or sent here,
 * and the template's own rules are copied, because catalogue templates are shared between calls.
 * The preview builder at the end goes through the same path, with the given template as the first
 * place to look.
 */
import { cloneDeep } from "es-toolkit";
import type {
  GreetingButton,
  GreetingRichMessage,
  GreetingType,
} from "@/services/configuration/greetings/greetings.types";
import { type Campaign, CampaignAddon } from "../model/campaign.types";
import { type CampaignRule, INTENT_VARIABLE, newRuleId } from "../model/campaign-rule";
import type { CampaignTemplate, CampaignTemplateDefinition, TemplateButton } from "./campaign-template.types";
import { getTemplateById, getTemplateUseCase } from "./template-catalogue";

const BUTTON_TYPES: Record<TemplateButton["type"], GreetingButton["type"]> = {
  Moment: "webview",
  Message: "message",
  Cancel: "cancel",
  Phone: "phone",
  Url: "url",
  Copy: "copy",
};

/**
 * Used when no template is found. A template without `timeOnPage` gets 0, not these seconds.
 */
const DEFAULTS: Record<GreetingType, { name: string; timeOnPage: number }> = {
  normal: { name: "New recurring campaign", timeOnPage: 13 },
  announcement: { name: "New one-time campaign", timeOnPage: 20 },
};

type Content = Pick<Campaign, "message" | "richGreetingData">;

/**
 * `look` carries `role` and `momentSize` through unchanged. Ids follow position, so the first
 * button is `button_0`, and a button without a value, such as a copy code, sends its own text.
 */
const toButton = ({ type, text, value, ...look }: TemplateButton, index: number): GreetingButton => ({
  postback_id: `button_${index}`,
  text,
  type: BUTTON_TYPES[type],
  value: value || text,
  ...look,
});

function toRichMessage(definition: Omit<CampaignTemplateDefinition, "messageType">): GreetingRichMessage | null {
  const { templateType, image, titlePlaceholder: title, subtitlePlaceholder: subtitle, buttons } = definition;
  // Plain text has no rich part; the caller puts the title in `message` instead.
  if (templateType === "text") return null;
  // Absent parts are left out as keys rather than set to undefined.
  const element = {
    ...(image && { image: { url: image.url, alternative_text: image.alternativeText } }),
    ...(title !== undefined && { title }),
    ...(subtitle !== undefined && { subtitle }),
    buttons: buttons.map(toButton),
  };
  return { template_id: templateType === "card" ? "cards" : "quick_replies", elements: [element] };
}

/** A recurring campaign is plain text unless it is given a button. */
function getDefaultContent(type: GreetingType, message = "", button = ""): Content {
  const withButton = (templateType: "card" | "quick_replies", titlePlaceholder: string, text: string) =>
    toRichMessage({ templateType, titlePlaceholder, buttons: [{ type: "Message", text, role: "primary" }] });
  // The translated message and button are ignored for an announcement.
  if (type === "announcement") return { richGreetingData: withButton("card", "We have news for you", "Tell me more") };
  return { message, richGreetingData: button ? withButton("quick_replies", message, button) : null };
}

/** From the start of today to the end of the last day, in local time, as the editor's calendar sets it. */
function getSchedule(days: number): Pick<Campaign, "activeFrom" | "activeUntil"> {
  const today = Temporal.Now.zonedDateTimeISO().startOfDay();
  // With 7 days from Monday 00:00, the end is next Monday 00:00 less one millisecond, so Sunday
  // 23:59:59.999. Adding calendar days keeps this right across a clock change.
  return {
    activeFrom: new Date(today.epochMilliseconds).toISOString(),
    activeUntil: new Date(today.add({ days }).epochMilliseconds - 1).toISOString(),
  };
}

const createIntentRule = (): CampaignRule => ({
  id: newRuleId(),
  type: "intent-custom-variable",
  variableName: INTENT_VARIABLE,
  operator: "equal",
  value: "",
});

interface BuildOptions {
  /**
   * Decides activation and schedule even with a template, whose own `messageType` is not read
   * here.
   */
  type: GreetingType;
  /** The message and button text of a recurring campaign without a template. */
  translatedMessage?: string;
  translatedButton?: string;
  groupId?: string;
  templateId?: string;
  /** Searched before the catalogue. */
  templatesFromWidgets?: readonly CampaignTemplate[];
  /**
   * Adds an intent rule only where the template brings no rules.
   */
  isIntentEnabled?: boolean;
  isContinuousWidgetEnabled?: boolean;
}

export function buildCampaignFromTemplate(options: BuildOptions): Campaign {
  const { type, groupId = "0", templateId, templatesFromWidgets = [] } = options;
  const template = templatesFromWidgets.find(({ id }) => id === templateId) ?? getTemplateById(templateId);
  // A template without a definition gets the default content but keeps its other settings.
  const { message, richGreetingData }: Content = template?.definition
    ? { message: template.definition.titlePlaceholder, richGreetingData: toRichMessage(template.definition) }
    : getDefaultContent(type, options.translatedMessage, options.translatedButton);
  const isAnnouncement = type === "announcement";
  const useCase = getTemplateUseCase(template?.id);
  // The order matters: the schedule is spread after the empty dates so that it replaces them. For
  // `addon`, null and undefined differ, since only an explicit null removes the input. An empty
  // `rules` array counts as given and gets no intent rule.
  return {
    id: templateId ?? "",
    name: template?.name ?? DEFAULTS[type].name,
    groupId,
    type,
    visitorType: template?.visitorType ?? "all",
    addon: template?.addon === null ? null : CampaignAddon.MessageInput,
    richGreetingData,
    ...(message && { message }),
    isActive: isAnnouncement,
    activeFrom: "",
    activeUntil: "",
    ...(isAnnouncement && template?.duration && getSchedule(template.duration)),
    rules: cloneDeep(template?.rules) ?? (options.isIntentEnabled ? [createIntentRule()] : []),
    rulesLogicOperator: "and",
    timeOnPage: template ? (template.timeOnPage ?? 0) : DEFAULTS[type].timeOnPage,
    triggerWhenOffline: options.isContinuousWidgetEnabled ? (template?.triggerWhenOffline ?? 1) : 0,
    isShopifyOnly: template?.isShopifyOnly ?? 0,
    isAiCampaign: false,
    ...(useCase && { useCase }),
  };
}

/** The campaign that a template yields for a team. A caller that publishes it passes the account's widget setting. */
export const buildTemplatePreviewCampaign = (
  template: CampaignTemplate,
  groupId: string,
  isContinuousWidgetEnabled = false,
): Campaign =>
  buildCampaignFromTemplate({
    type: template.definition?.messageType ?? "normal",
    templateId: template.id,
    templatesFromWidgets: [template],
    groupId,
    isContinuousWidgetEnabled,
  });
