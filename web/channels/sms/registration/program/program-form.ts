/*
 * Defines the values of the messaging program form, checks them and turns them into the request
 * that creates a campaign. One flat value object serves both 10DLC and toll-free programs, and its
 * formKind decides which checks run and which fields are sent, so answers that belong to the other
 * kind can stay in the form. The defaults and the schema are built from the same two constants.
 * Errors are keyed by dotted paths such as optIns.web.url, and STEP_FIELDS assigns the fields to
 * the steps of the form.
 */
import { isEqual, mapValues, pick, pickBy } from "es-toolkit";
import { z } from "zod";
import type { SmsCampaignPayload, SmsOptIns } from "@/services/sms/registration/registration.types";
import type { SmsFormKind } from "@/services/sms/registration/sms-registration-context";
import { SmsNumberType } from "@/services/sms/sms.types";
import {
  checkEmail,
  checkOption,
  checkPhone,
  checkText,
  checkUrl,
  compactPhone,
  type FieldMessages,
  reportIssues,
} from "../field-rules";
import {
  CONTENT_FLAG_NAMES,
  MESSAGE_VOLUMES,
  OPT_IN_METHOD_NAMES,
  PROGRAM_LIMITS,
  TOLL_FREE_USE_CASES,
} from "./program-options";

/**
 * A key added here becomes a trimmed string in the schema and an empty default, but it is neither
 * checked nor sent until a check function and toCampaignPayload name it.
 */
const EMPTY_TEXTS = {
  brandId: "",
  name: "",
  programSummary: "",
  customerCareEmail: "",
  customerCarePhone: "",
  termsAndConditionsUrl: "",
  useCase: "",
  messageVolume: "",
  exampleMessage: "",
  privacyPolicyUrl: "",
  additionalInformation: "",
  confirmationMessage: "",
  helpMessage: "",
  stopMessage: "",
};
const DEFAULT_FLAGS = {
  lowVolume: true,
  ageGated: false,
  directLending: false,
  embeddedLink: false,
  embeddedPhone: false,
};

/**
 * Trimming happens while parsing, so the checks see " Hi " as "Hi" and a text of spaces as empty.
 */
const text = z.string().trim();
const method = z.object({ enabled: z.boolean(), callToAction: text });

const fields = z.object({
  ...mapValues(EMPTY_TEXTS, () => text),
  ...mapValues(DEFAULT_FLAGS, () => z.boolean()),
  formKind: z.enum(["tenDlc", "tollFree"]),
  optIns: z.object({
    keyword: method.extend({ keywords: z.array(text) }),
    web: method.extend({ url: text }),
    verbal: method,
    interactiveVoiceResponse: method,
  }),
  optInImageURLs: z.array(text),
  useCases: z.array(text),
  exampleMessages: z.array(text),
  supportingDocuments: z.array(text),
});

export type ProgramValues = z.output<typeof fields>;

export function getDefaultProgramValues(formKind: SmsFormKind, brandId: string): ProgramValues {
  const off = { enabled: false, callToAction: "" };
  return {
    ...EMPTY_TEXTS,
    ...DEFAULT_FLAGS,
    formKind,
    brandId,
    optIns: {
      keyword: { ...off, keywords: [] },
      web: { ...off, url: "" },
      verbal: { ...off },
      interactiveVoiceResponse: { ...off },
    },
    optInImageURLs: [],
    useCases: [],
    exampleMessages: ["", ""],
    supportingDocuments: [],
  };
}

export const PROGRAM_STEPS = ["details", "opt-in", "messages", "review"] as const;
export type ProgramStep = (typeof PROGRAM_STEPS)[number];

/**
 * The names are top-level, so optIns stands for the paths below it. The type demands an entry per
 * step but not that each field is listed: a field that gains a check must be added here by hand.
 * The boolean flags and formKind are left out and have no check of their own below.
 */
export const STEP_FIELDS: Record<ProgramStep, (keyof ProgramValues)[]> = {
  details: ["brandId", "name", "programSummary", "useCase", "messageVolume", "useCases"],
  "opt-in": ["optIns", "supportingDocuments", "optInImageURLs", "termsAndConditionsUrl", "privacyPolicyUrl"],
  messages: [
    ...(["exampleMessage", "exampleMessages", "confirmationMessage", "helpMessage", "stopMessage"] as const),
    ...(["customerCareEmail", "customerCarePhone", "additionalInformation"] as const),
  ],
  review: [],
};

/**
 * Only methods that are switched on are checked, so wording or a URL left behind in a disabled
 * method can't block the form. A false value means that the field has no error.
 */
function checkOptIns({ optIns }: ProgramValues): FieldMessages {
  const enabled = OPT_IN_METHOD_NAMES.filter((name) => optIns[name].enabled);
  const { keyword, web } = optIns;
  return {
    optIns: enabled.length === 0 && "Turn on at least one opt-in method",
    ...Object.fromEntries(
      enabled.map((name) => [
        `optIns.${name}.callToAction`,
        checkText("Opt-in wording", optIns[name].callToAction, PROGRAM_LIMITS.callToAction),
      ]),
    ),
    "optIns.keyword.keywords": keyword.enabled && keyword.keywords.length === 0 && "Add at least one keyword",
    "optIns.web.url": web.enabled && checkUrl(web.url),
  };
}

/**
 * The character rule for the name runs only once the text check has found nothing. Letters and
 * digits of any script pass, so "News 24" is accepted and "News-24" is not.
 */
const checkShared = (values: ProgramValues): FieldMessages => ({
  brandId: !values.brandId && "Select a business profile",
  name:
    checkText("Name", values.name, PROGRAM_LIMITS.name) ??
    (/[^\p{L}\p{N} ]/u.test(values.name) && "Use only letters, digits and spaces"),
  programSummary: checkText("Summary", values.programSummary, PROGRAM_LIMITS.summary[values.formKind]),
  termsAndConditionsUrl: checkUrl(values.termsAndConditionsUrl),
  customerCareEmail: checkEmail(values.customerCareEmail),
  customerCarePhone: checkPhone(values.customerCarePhone),
});

const checkTollFree = (values: ProgramValues): FieldMessages => ({
  useCase: checkOption("a use case", values.useCase, TOLL_FREE_USE_CASES),
  messageVolume: checkOption("a monthly volume", values.messageVolume, MESSAGE_VOLUMES),
  exampleMessage: checkText("Example message", values.exampleMessage, PROGRAM_LIMITS.exampleMessage),
  privacyPolicyUrl: checkUrl(values.privacyPolicyUrl),
  optInImageURLs: values.optInImageURLs.length === 0 && "Add at least one image that shows the opt-in",
  ...Object.fromEntries(values.optInImageURLs.map((url, index) => [`optInImageURLs.${index}`, checkUrl(url)])),
});

/**
 * One filled example is enough: ["", "Hi"] passes, while ["", ""] puts the error on the first box.
 */
const checkTenDlc = (values: ProgramValues): FieldMessages => ({
  useCases: values.useCases.length === 0 && "Select at least one use case",
  "exampleMessages.0": !values.exampleMessages.some(Boolean) && "Example message is required",
  confirmationMessage: checkText("Confirmation", values.confirmationMessage, PROGRAM_LIMITS.message),
  helpMessage: checkText("Reply to HELP", values.helpMessage, PROGRAM_LIMITS.message),
  stopMessage: checkText("Reply to STOP", values.stopMessage, PROGRAM_LIMITS.message),
});

/**
 * The groups have no key in common, so no spread overwrites the message of another. A key added to
 * two of them would keep only the later result, even if that is false.
 */
export const programSchema = fields.superRefine((values, context) =>
  reportIssues(context, {
    ...checkShared(values),
    ...checkOptIns(values),
    ...(values.formKind === "tollFree" ? checkTollFree(values) : checkTenDlc(values)),
  }),
);

/**
 * Drops empty strings and empty arrays at the top level only. False survives.
 */
const withoutEmpty = <Fields extends object>(given: Fields): Partial<Fields> =>
  pickBy(given, (value) => value !== "" && !isEqual(value, []));

function toOptIns({ optIns }: ProgramValues): SmsOptIns | undefined {
  // flatMap removes one level of nesting, hence the double brackets: an enabled method yields one
  // [name, details] pair and a disabled one yields nothing. The enabled flag itself is not sent.
  const entries = Object.entries(optIns).flatMap(([name, { enabled, ...details }]) =>
    enabled ? [[name, details]] : [],
  );
  return entries.length > 0 ? Object.fromEntries(entries) : undefined;
}

export function toCampaignPayload(values: ProgramValues, phoneNumberKey: string): SmsCampaignPayload {
  const shared = {
    ...pick(values, ["name", "brandId"]),
    ...withoutEmpty({
      ...pick(values, ["programSummary", "customerCareEmail", "termsAndConditionsUrl"]),
      customerCarePhone: compactPhone(values.customerCarePhone),
    }),
    numberKeys: [phoneNumberKey],
    optIns: toOptIns(values),
  };
  if (values.formKind === "tollFree") {
    return {
      ...shared,
      ...withoutEmpty(
        pick(values, [
          "messageVolume",
          "exampleMessage",
          "privacyPolicyUrl",
          "additionalInformation",
          "optInImageURLs",
        ]),
      ),
      type: SmsNumberType.TollFreeNumber,
      useCase: values.useCase,
    };
  }
  // The flags stay outside withoutEmpty and are sent even when false. Blank examples are filtered
  // first, so ["", ""] becomes [] and the whole field is then dropped.
  return {
    ...shared,
    ...pick(values, ["useCases", "lowVolume", ...CONTENT_FLAG_NAMES]),
    ...withoutEmpty({
      ...pick(values, ["confirmationMessage", "helpMessage", "stopMessage", "supportingDocuments"]),
      exampleMessages: values.exampleMessages.filter(Boolean),
    }),
    type: SmsNumberType.TenDigitLongCode,
    messageTypes: ["SMS"],
  };
}
