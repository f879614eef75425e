/*
 * Validates the whole editor form and flattens the result into one message per field path. Field
 * schemas check single values such as lengths, links and buttons, and a final step on the whole
 * form adds the checks that depend on the message type or on several rules together. Conditions
 * are judged by the functions in rule-checks, both one by one and as a list. Issues keep the order
 * in which they are found, and the first one for a path wins.
 */
import { z } from "zod";
import { validateMessageLength } from "@/foundation/validation/campaign-rules";
import { isValidUrl, WEBSITE_PATTERN } from "@/foundation/validation/links";
import { isPhoneCharacters } from "@/foundation/validation/phone-text";
import { CampaignDeviceTargeting, CampaignMessageType, CampaignVisitorType } from "../../model/campaign.types";
import type { CampaignRule } from "../../model/campaign-rule";
import { type CampaignEditorForm, opensLink } from "./editor-form";
import { MessageLimits, campaignEditorMessages as messages } from "./editor-messages";
import { campaignRuleCheck, getRuleLimitError, getUrlRulesError } from "./rule-checks";

/**
 * A missing text counts as blank, just like one made of spaces.
 */
const isBlank = (text = "") => text.trim() === "";

/** Short local numbers are fine: the visitor's phone dials whatever the button holds. */
const isPhoneNumber = (text: string) => isPhoneCharacters(text) && /^\d{3,15}$/.test(text.replace(/\D/g, ""));

function getButtonValueError(type: string, value = ""): string | undefined {
  if (type === "message" || type === "cancel") return undefined;
  // Comes before the format checks, so an empty link or phone number is reported as missing and
  // not as invalid.
  if (isBlank(value)) return messages.missingButtonValue;
  // The second pattern lets an address without a scheme pass, such as "shop.example/pots?size=9";
  // links are normalized when the form is written back.
  if (opensLink({ type }) && !isValidUrl(value) && !WEBSITE_PATTERN.test(value)) return messages.invalidUrl;
  return type === "phone" && !isPhoneNumber(value) ? messages.invalidPhone : undefined;
}

/**
 * Trimming comes first, so a text of spaces fails as missing and spaces at the ends don't use up
 * the 20 characters.
 */
const button = z
  .object({
    text: z.string().trim().min(1, messages.missingButtonTitle).max(MessageLimits.BUTTON_TEXT, messages.tooLong),
    type: z.string(),
    value: z.string().optional(),
  })
  .superRefine(({ type, value }, context) => {
    const message = getButtonValueError(type, value);
    if (message) context.addIssue({ code: "custom", path: ["value"], message });
  });

/**
 * An empty address is allowed here; the card check below simply doesn't count it as an image.
 */
const imageUrl = z.string().refine((url) => url === "" || isValidUrl(url), messages.invalidImageUrl);
const title = z.string().max(MessageLimits.TITLE, messages.tooLong);
const addon = z.string().nullish();
const element = z.object({
  image: z.object({ url: imageUrl.optional() }).optional(),
  buttons: z.array(button).optional(),
});

const textMessage = z
  .string()
  .min(1, messages.missingText)
  .superRefine((text, context) => {
    // Spaces at the ends don't count towards the limit: the test accepts 1000 letters with a space
    // on either side and rejects 1001 letters.
    const message = validateMessageLength(text);
    if (message) context.addIssue({ code: "custom", message });
  });

const fields = z.object({
  type: z.enum(CampaignMessageType),
  text: z.object({ message: textMessage, addon, element: z.object({ title: z.string() }).optional() }).optional(),
  card: z
    .object({
      addon,
      element: element
        .extend({
          title: title.optional(),
          subtitle: z.string().max(MessageLimits.SUBTITLE, messages.tooLong).optional(),
        })
        .optional(),
    })
    .optional(),
  quick_replies: z
    .object({ addon, element: element.extend({ title: title.min(1, messages.missingQuickReplyTitle).optional() }) })
    .optional(),
  name: z.string().min(1),
  groupId: z.string().min(1),
  greetingApiType: z.enum(["normal", "announcement"]),
  visitorType: z.enum(CampaignVisitorType),
  deviceTargeting: z.enum(CampaignDeviceTargeting).optional(),
  rulesLogicOperator: z.enum(["and", "or"]),
  timeOnPage: z.number(),
  triggerWhenOffline: z.number().optional(),
  activeFrom: z.string().optional(),
  activeUntil: z.string().optional(),
  rules: z.array(z.custom<CampaignRule>().refine((rule) => !campaignRuleCheck(rule), "A condition has errors")),
});

export const campaignEditorSchema = fields.superRefine((form, context) => {
  // A falsy message reports nothing, which lets the calls below pass `condition && message`.
  const report = (path: string, message: string | false | undefined) => {
    if (message) context.addIssue({ code: "custom", path: path.split("."), message });
  };
  if (form.type === "card") {
    const { title, subtitle, image, buttons } = form.card?.element ?? {};
    // Counts kinds of content, not items: a title with three buttons gives 2 and passes, while a
    // title alone gives 1.
    const elementCount = [!isBlank(title), !isBlank(subtitle), image?.url, buttons?.length].filter(Boolean).length;
    report("card.element", elementCount < 2 && messages.tooFewCardElements);
    // An absent title is fine, since a card may do without one. A title that is there but blank is
    // an error.
    report("card.element.title", title !== undefined && isBlank(title) && messages.missingCardTitle);
    report("card.element.subtitle", subtitle !== undefined && isBlank(subtitle) && messages.missingCardSubtitle);
  }
  if (form.type === "quick_replies" && !form.quick_replies?.element.buttons?.length) {
    report("quick_replies.element.buttons", messages.missingQuickReplyButton);
  }
  // Both checks report at the same path, so the URL check runs only when no limit is broken.
  report("rules", getRuleLimitError(form) ?? getUrlRulesError(form.rules));
});

/** The first message for each invalid path, such as "card.element.buttons.0.text". */
export type FormErrors = Partial<Record<string, string>>;

export function getFormErrors(form: CampaignEditorForm): FormErrors {
  const errors: FormErrors = {};
  for (const { path, message } of campaignEditorSchema.safeParse(form).error?.issues ?? []) {
    // Keeps the first message for a path. A valid form has no issues and gives an empty object.
    errors[path.join(".")] ??= message;
  }
  return errors;
}
