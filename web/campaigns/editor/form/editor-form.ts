/*
 * Converts a stored campaign to the values the form edits and back, and tells whether the two
 * differ. The message sits under a key named by `type`, while most other fields are copied both
 * ways by one shared list. Writing back needs the original campaign as its base, so whatever the
 * form doesn't hold is kept.
 */
import { cloneDeep, isEqual, pick } from "es-toolkit";
import { normalizeUrl } from "@/foundation/links/normalize-url";
import type { GreetingRichMessage, GreetingType } from "@/services/configuration/greetings/greetings.types";
import type { Campaign, CampaignMessageType } from "../../model/campaign.types";
import { getCampaignMessageType } from "../../model/campaign-status";
import { toGreetingPayload } from "../../model/greeting-serialization";

export type MessageElement = GreetingRichMessage["elements"][number];

interface MessagePart {
  addon?: Campaign["addon"];
  element?: MessageElement;
}

/** The fields that the form holds as the campaign does. */
const SHARED_FIELDS = [
  "name",
  "groupId",
  "visitorType",
  "deviceTargeting",
  "timeOnPage",
  "rulesLogicOperator",
  "rules",
  "triggerWhenOffline",
  "activeFrom",
  "activeUntil",
] as const;

export interface CampaignEditorForm extends Pick<Campaign, (typeof SHARED_FIELDS)[number]> {
  /** Names the message part that is edited and published. */
  type: CampaignMessageType;
  /**
   * Opening a campaign fills just the part that `type` names; the other two are absent until
   * something sets them.
   */
  text?: MessagePart & { message: string };
  card?: MessagePart;
  quick_replies?: MessagePart;
  /** The frequency: on every visit, or once. */
  greetingApiType: GreetingType;
}

export function toCampaignEditorForm(campaign: Campaign): CampaignEditorForm {
  // The clone keeps edits to the nested message and rules from reaching the loaded campaign, which
  // is still needed for comparing and saving.
  const { addon, message = "", richGreetingData, rules, deviceTargeting = "all" } = cloneDeep(campaign);
  const type = getCampaignMessageType(campaign);
  return {
    ...pick(campaign, SHARED_FIELDS),
    type,
    [type]: type === "text" ? { addon, message } : { addon, element: richGreetingData?.elements[0] },
    greetingApiType: campaign.type,
    deviceTargeting,
    rules: rules.map((rule, addedAt) => ({ ...rule, addedAt })),
  };
}

/**
 * Shared with the schema, so the buttons checked as links are the same ones that get normalized on
 * saving.
 */
export const opensLink = ({ type }: { type: string }): boolean => type === "url" || type === "webview";

function writeMessage(campaign: Campaign, form: CampaignEditorForm): Partial<Campaign> {
  if (form.type === "text") return { message: form.text?.message ?? "", richGreetingData: null };
  const element = form[form.type]?.element;
  // With no element to write, the campaign's own message stays as it was.
  if (!element) return {};
  // Buttons are split off so that an empty list leaves no `buttons` key in the stored element.
  const { buttons: typed, ...content } = element;
  const buttons = typed?.map((button) =>
    opensLink(button) ? { ...button, value: normalizeUrl(button.value) } : button,
  );
  // The form edits just the first element, so any later ones are carried over unchanged.
  const [, ...laterElements] = campaign.richGreetingData?.elements ?? [];
  return {
    richGreetingData: {
      ...campaign.richGreetingData,
      template_id: form.type === "card" ? "cards" : "quick_replies",
      elements: [buttons?.length ? { ...content, buttons } : content, ...laterElements],
    },
  };
}

export function fromCampaignEditorForm(campaign: Campaign, form: CampaignEditorForm): Campaign {
  // Later spreads win: the campaign is the base, then come the form's fields, and the message
  // comes last.
  return {
    ...campaign,
    ...pick(form, SHARED_FIELDS),
    type: form.greetingApiType,
    addon: form[form.type]?.addon ?? null,
    ...writeMessage(campaign, form),
  };
}

/** Whether the form would store anything but what it opened with. Client-side ids and order stamps don't count. */
export function hasFormChanges(campaign: Campaign, form: CampaignEditorForm): boolean {
  // Both sides take the same route, so a stored link that `normalizeUrl` rewrites doesn't count as
  // an edit.
  const toStored = (values: CampaignEditorForm) => toGreetingPayload(fromCampaignEditorForm(campaign, values), true);
  return !isEqual(toStored(form), toStored(toCampaignEditorForm(campaign)));
}
