/*
 * Defines what a buyer has to supply for each type of number and checks a purchase against it. The
 * form's description and the check read the same lists, so a requirement added here is both shown
 * and enforced as present.
 */
import type { SmsNumberRequirement, SmsNumberType, SmsPurchase } from "@/services/sms/sms.types";
import { invalid } from "../../../core/service-error";

/**
 * `more` is spread last and so overrides the defaults, as the contact email does with its input
 * type.
 */
const text = (key: string, name: string, description: string, more?: Partial<SmsNumberRequirement>) => ({
  ...{ key, name, description, type: "TEXT", required: true, input_type: "text" as const },
  ...more,
});

const CONTACT: SmsNumberRequirement[] = [
  text("business_name", "Business name", "As it appears in your registration papers.", {
    min_length: 2,
    max_length: 100,
  }),
  text("contact_email", "Contact email", "The carrier writes here if it has questions.", {
    input_type: "email",
    pattern: "^\\S+@\\S+\\.\\S+$",
  }),
];

/**
 * The one optional entry, so the check below never reports it.
 */
const AREA_CODE: SmsNumberRequirement = {
  ...{ key: "area_code", name: "Area code", type: "INTEGER", required: false, min: 200, max: 999 },
  description: "Leave it empty to get any available number.",
};

const LOCAL_PRESENCE: SmsNumberRequirement[] = [
  text("address", "Business address", "A street address in the number’s country.", { min_length: 8, max_length: 200 }),
  text("purpose", "Main purpose", "What you will mostly use the number for.", {
    options: [
      { key: "customer_care", name: "Customer care" },
      { key: "notifications", name: "Order and delivery notifications" },
      { key: "marketing", name: "Marketing" },
    ],
  }),
];

const REQUIREMENTS: Record<SmsNumberType, SmsNumberRequirement[]> = {
  TEN_DIGIT_LONG_CODE: [...CONTACT, AREA_CODE],
  TOLL_FREE_NUMBER: CONTACT,
  VIRTUAL_LONG_NUMBER: [...CONTACT, ...LOCAL_PRESENCE],
};

/**
 * Returns the shared list itself, not a copy, so callers must not change it.
 */
export const listRequirements = (numberType: SmsNumberType) => REQUIREMENTS[numberType];

export function checkRequirements({ numberType, requirements }: SmsPurchase): void {
  // An empty string counts as missing, but the number 0 counts as given. The search stops at the
  // first gap in list order: with nothing supplied, the error is "Business name is required".
  const missing = listRequirements(numberType).find(
    ({ key, required }) => required && !requirements.some((given) => given.key === key && given.value !== ""),
  );
  if (missing) throw invalid(`${missing.name} is required`);
}
