/*
 * Turns a teammate's account and agent records into flat form values, and judges edits against
 * them. `getChangedValues` is the common base: the save bar and the validation both ask it what
 * differs from the saved values. Both therefore rely on the two sides having been built and sorted
 * the same way.
 */
import { difference, isEqual, pickBy } from "es-toolkit";
import { z } from "zod";
import { getPlainText, readDocument } from "@/conversation/ticket-text/rich-text-document";
import { requiredText } from "@/design-system/form/field-schemas";
import type { Account } from "@/services/accounts/accounts.types";
import type { Product } from "@/services/accounts/products/products";
import {
  type AgentEmailSubscription,
  AgentLoginStatus,
  type ConfigurationAgent,
  NO_WORK_SCHEDULE,
  type WorkSchedule,
} from "@/services/configuration/configuration.types";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { getProductRoleMap, type ProductRoleMap } from "../roles/editor-rights";
import { hasWorkingHours, workingHoursSchema } from "../working-hours/working-hours";

export const MAX_CHATS = 20;
const MAX_SIGNATURE_LENGTH = 5000;

/** What waits for the save bar. Lists are kept sorted, so that removing an entry and adding it back changes nothing. */
export interface TeammateDetailsForm {
  name: string;
  roles: ProductRoleMap;
  /**
   * Undefined, like `loginStatus` and `emailSubscriptions`, when there is no chat agent to read it
   * from.
   */
  maxChatsCount?: number;
  loginStatus?: AgentLoginStatus;
  workScheduler: WorkSchedule;
  chatGroupIds: string[];
  emailSubscriptions?: AgentEmailSubscription[];
  ticketTeamIds: string[];
  autoassignment: boolean;
  autoassignmentTeamIDs: string[];
  emailNotificationsActive: boolean;
  signature: RichTextDocument;
}

export interface TeammateRecords {
  account: Account;
  chatAgent: ConfigurationAgent | undefined;
  ticketAgent: FernholtAgent | undefined;
}

/**
 * A missing agent yields empty lists, switches that are off and no working hours, so the form has
 * a value to bind to. Ids are sorted as text, which puts "10" before "2"; that is fine as long as
 * whoever edits a list sorts it the same way. Lists taken straight from a record are copied with
 * `toSorted`, because `sort` would reorder the record itself.
 */
export function toFormValues(
  { account, chatAgent, ticketAgent }: TeammateRecords,
  products: readonly Product[],
): TeammateDetailsForm {
  return {
    name: account.name,
    roles: getProductRoleMap(account, products),
    maxChatsCount: chatAgent?.max_chats_count,
    loginStatus: chatAgent?.login_status,
    workScheduler: chatAgent?.work_scheduler ?? NO_WORK_SCHEDULE,
    chatGroupIds: chatAgent?.groups?.map(({ id }) => String(id)).sort() ?? [],
    emailSubscriptions: chatAgent?.email_subscriptions?.toSorted(),
    ticketTeamIds: ticketAgent?.teamIDs.toSorted() ?? [],
    autoassignment: ticketAgent?.autoassignment ?? false,
    autoassignmentTeamIDs: ticketAgent?.autoassignmentTeamIDs?.toSorted() ?? [],
    emailNotificationsActive: ticketAgent?.emailNotificationsActive ?? false,
    signature: readDocument(ticketAgent?.signature ?? {}),
  };
}

/** The fields that differ; of the roles, only the products whose role does. */
export function getChangedValues(
  start: TeammateDetailsForm,
  values: TeammateDetailsForm,
): Partial<TeammateDetailsForm> {
  // Compares by content, so a rebuilt but equal list doesn't count. A field that was emptied to
  // undefined stays in the result as a key, which is why callers may need `in` rather than a
  // truthy check.
  const changed: Partial<TeammateDetailsForm> = pickBy(values, (value, name) => !isEqual(value, start[name]));
  if (changed.roles) changed.roles = pickBy(values.roles, (role, product) => role !== start.roles[product]);
  return changed;
}

/** Following working hours is not worth saving until there are some. */
export function shouldShowSaveBar(start: TeammateDetailsForm, values: TeammateDetailsForm): boolean {
  const lacksHours =
    values.loginStatus === AgentLoginStatus.WorkScheduler && !hasWorkingHours(values.workScheduler.schedule);
  const changed = Object.keys(getChangedValues(start, values));
  // Without hours, the status and the schedule don't count. Switching only the status leaves
  // nothing, so the bar stays hidden; with a new chat limit as well, one field is left and it
  // shows.
  return difference(changed, lacksHours ? ["loginStatus", "workScheduler"] : []).length > 0;
}

/** Only changes are checked: a stored value outside the rules, such as a custom chat limit, must not block a save. */
export function createTeammateSchema(saved: TeammateDetailsForm) {
  // `z.custom` without a check accepts anything, so all the rules are in the refinement, which can
  // see several fields at once.
  return z.custom<TeammateDetailsForm>().superRefine((values, context) => {
    const changed = getChangedValues(saved, values);
    // Reports at most one message per call, the first, under the field's name. `value` is passed
    // when the rule looks at something other than the field itself.
    const check = (name: keyof TeammateDetailsForm, schema: z.ZodType, value: unknown = values[name]) => {
      const message = schema.safeParse(value).error?.issues[0]?.message;
      if (message) context.addIssue({ code: "custom", path: [name], message });
    };
    // `in` matters here: an emptied name or limit is falsy, but has changed and must be checked.
    if ("name" in changed) check("name", requiredText("Enter a full name."));
    if ("maxChatsCount" in changed) {
      const message = `Enter a number from 1 to ${MAX_CHATS}.`;
      check("maxChatsCount", z.int(message).min(1, message).max(MAX_CHATS, message));
    }
    if (values.loginStatus === AgentLoginStatus.WorkScheduler) {
      if (changed.workScheduler) check("workScheduler", workingHoursSchema);
      // Whoever follows no hours at all gets no chats.
      const days = values.workScheduler.schedule.filter(({ enabled }) => enabled);
      // Switching off the last day also has to trigger this, so a change of either field counts.
      // The message goes to the status field, although it is the enabled days that are counted.
      if (changed.loginStatus || changed.workScheduler) {
        check("loginStatus", z.array(z.unknown()).min(1, "Select at least one day."), days);
      }
    }
    // Turning the switch on with no team selected puts the error on the team list, even though the
    // list itself didn't change.
    if (values.autoassignment && (changed.autoassignment || changed.autoassignmentTeamIDs)) {
      check("autoassignmentTeamIDs", z.array(z.string()).min(1, "Select at least one team."));
    }
    if (changed.signature) {
      const limit = z.string().max(MAX_SIGNATURE_LENGTH, `Enter max. ${MAX_SIGNATURE_LENGTH} characters.`);
      // The limit applies to the text a reader sees, not to the size of the document that holds
      // it.
      check("signature", limit, getPlainText(values.signature));
    }
  });
}
