import { idFrom } from "../../../core/ids";

export const TeamId = {
  General: idFrom("ticket team General"),
  Returns: idFrom("ticket team Returns"),
  Wholesale: idFrom("ticket team Wholesale"),
};

export const getTagId = (name: string) => idFrom(`ticket tag ${name}`);

export const Rule = { Invoices: "Tag questions about invoices", Damage: "Damaged plants go first" };
export const getRuleId = (name: string) => idFrom(`rule ${name}`);
