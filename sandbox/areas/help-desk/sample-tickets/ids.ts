import { idFrom, uuidFrom } from "../../../core/ids";

export const TeamId = {
  General: uuidFrom("ticket team General"),
  Returns: uuidFrom("ticket team Returns"),
  Wholesale: uuidFrom("ticket team Wholesale"),
};

export const getTagId = (name: string) => idFrom(`ticket tag ${name}`);

export const Rule = { Invoices: "Tag questions about invoices", Damage: "Damaged plants go first" };
export const getRuleId = (name: string) => idFrom(`rule ${name}`);
