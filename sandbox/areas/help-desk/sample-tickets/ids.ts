import { idFrom, uuidFrom } from "../../../core/ids";

export const TeamId = {
  General: uuidFrom("ticket team General"),
  Returns: uuidFrom("ticket team Returns"),
  Wholesale: uuidFrom("ticket team Wholesale"),
};

export const getTagId = (name: string) => idFrom(`ticket tag ${name}`);

export const Rule = { Invoices: "Tag questions about invoices", Damage: "Tag reports of damage" };
/** What each rule looks for in a subject, and the tag that it adds. */
export const RULE_TAGS = [
  { name: Rule.Invoices, subjectContains: "invoice", tag: "invoice" },
  { name: Rule.Damage, subjectContains: "damaged", tag: "damaged" },
];
export const getRuleId = (name: string) => idFrom(`rule ${name}`);
