/*
 * Serves the configuration calls that list, read, create, change and delete the greetings of a
 * workspace. Creating and updating share one set of field schemas and one function that applies
 * the changes. Calls that write check the caller's access to the team before they touch anything;
 * those that read have no such check. Rules pass through storeRules on their way in, and greetings
 * are looked up through listGreetings.
 */
import { omitBy } from "es-toolkit";
import { z } from "zod";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { wire } from "../../core/endpoint";
import { pagedBody, takePage } from "../../core/paging";
import { nonBlank } from "../../core/schemas";
import { forbidden, found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { type ChatCaller, configurationAction, isChatAdmin } from "../../services/quintaro";
import { Team } from "../team/sample";
import { listGreetings, storeRules } from "./stored-greetings";

/**
 * The URLs inside a rule take these four operators; the rule itself also takes the numeric ones.
 */
const urlOperator = z.enum(["equals", "doesnt_equal", "contains", "doesnt_contain"]);

const rule = z.object({
  id: z.int().optional(),
  type: z.enum([
    "custom_variable",
    "url_funnel",
    "visit_time_site",
    "visit_time_page",
    "url_current",
    "url_visited",
    "pages_view_number",
    "url_referrer",
    "geolocation",
    "visits_number",
    "search_keyword",
    "ads_traffic",
    "url_match_page_view_number",
    "is_mobile",
  ]),
  condition: z.enum(["and", "or"]),
  operator: z.enum([...urlOperator.options, "lower_than", "lower_or_equal", "greater_than", "greater_or_equal"]),
  value: z.string(),
  urls: z.array(z.object({ url: z.string(), operator: urlOperator })).optional(),
  session_field: z.record(z.string(), z.string()).optional(),
  variable_name: z.string().optional(),
  variable_value: z.string().optional(),
});

const button = z.object({
  postback_id: z.string(),
  text: z.string(),
  type: z.enum(["message", "phone", "url", "webview", "postback", "cancel", "copy"]),
  value: z.string(),
  role: z.enum(["default", "primary", "danger"]),
  momentSize: z.string().optional(),
});

const element = z
  .object({
    title: z.string(),
    subtitle: z.string(),
    image: z.object({ url: z.string(), alternative_text: z.string().optional() }),
    buttons: z.array(button),
  })
  .partial();

/**
 * An update that leaves a date out keeps the stored one.
 */
const dateOrEmpty = z.union([z.iso.datetime(), z.literal("")]);

/**
 * Strict, so unknown keys are rejected. On create that includes id, which applyChanges would
 * otherwise copy over the one just given. At least one rule is required, because matchesGreeting
 * finds nothing to fail in an empty list.
 */
const greetingFields = z
  .strictObject({
    name: nonBlank,
    group: z.int(),
    active: z.boolean(),
    type: z.enum(["normal", "announcement"]),
    active_from: dateOrEmpty,
    active_until: dateOrEmpty,
    rules: z.array(rule).min(1),
    rich_message: z.object({ template_id: z.enum(["cards", "quick_replies"]), elements: z.array(element) }),
    properties: z.record(z.string(), z.string().nullable()),
  })
  .partial();

const byId = z.object({ id: z.int() });

/**
 * The result has to be the stored object and not a copy: update_greeting changes it in place, and
 * delete_greeting finds it by identity.
 */
const findGreeting = (workspace: Workspace, id: number): Greeting =>
  found(
    listGreetings(workspace).find((greeting) => greeting.id === id),
    "Greeting",
  );

/** Admins manage every team's greetings; agents those of their own teams, where the account lets them. */
function requireTeamAccess({ teams, featureFlags }: Workspace, agent: ChatCaller["agent"], teamId: number): void {
  // Looked up before the exit for admins, so that they can't use a team that doesn't exist either.
  const team = found(
    teams.find(({ id }) => id === teamId),
    "Group",
  );
  if (isChatAdmin(agent)) return;
  // The keys of agent_priorities are agent ids. A team without the field counts as having no
  // members.
  const isMember = agent.id in (team.agent_priorities ?? {});
  if (!featureFlags.agent_manage_campaigns || !isMember) throw forbidden("You may not manage this group's greetings");
}

/** Rules and the rich message are replaced whole. Properties are merged by key, and null removes one. */
function applyChanges(greeting: Greeting, { rules, properties, ...fields }: z.infer<typeof greetingFields>): void {
  // Fields that the request leaves out keep their values, and Object.assign skips the last source
  // when rules is undefined. The body of an update also carries id, but that is the id by which
  // the greeting was found.
  Object.assign(greeting, fields, rules && { rules: storeRules(rules) });
  // For example, { addon: "message_input" } changed by { addon: null, is_ai_campaign: "1" }
  // becomes { is_ai_campaign: "1" }.
  greeting.properties = omitBy({ ...greeting.properties, ...properties }, (value) => value === null);
}

export const endpoints = [
  configurationAction("list_greetings", {
    body: pagedBody({}, 25),
    response: wire<{ greetings: Greeting[]; next_page_id?: string }>(),
    handle({ workspace, body }) {
      const { items, next_page_id } = takePage(listGreetings(workspace), body);
      return { greetings: items, next_page_id };
    },
  }),

  configurationAction("get_greeting", {
    body: byId,
    response: wire<Greeting>(),
    handle: ({ workspace, body }) => findGreeting(workspace, body.id),
  }),

  configurationAction("create_greeting", {
    body: greetingFields.required({ name: true, rules: true, properties: true }),
    response: wire<{ id: number }>(),
    handle({ workspace, agent, body }) {
      const { name, group = Team.General } = body;
      // Comes before the id is taken, so a refused request doesn't advance the counter.
      requireTeamAccess(workspace, agent, group);
      // The id of a deleted greeting is not used again, or the new one would inherit its figures.
      const id = ++workspace.lastGreetingId;
      // Starting values, which applyChanges overwrites with those in the request. A greeting
      // created without active stays inactive.
      const greeting: Greeting = { id, name, group, active: false, rules: [], properties: {} };
      applyChanges(greeting, body);
      workspace.greetings.push(greeting);
      return { id };
    },
  }),

  configurationAction("update_greeting", {
    body: greetingFields.extend(byId.shape),
    handle({ workspace, agent, body }) {
      const greeting = findGreeting(workspace, body.id);
      requireTeamAccess(workspace, agent, greeting.group);
      // The team that the greeting moves to is checked as well, or agents could hand greetings to
      // teams they aren't in. Without a group in the request this repeats the check above.
      requireTeamAccess(workspace, agent, body.group ?? greeting.group);
      applyChanges(greeting, body);
    },
  }),

  configurationAction("delete_greeting", {
    body: byId,
    handle({ workspace, agent, body }) {
      const greeting = findGreeting(workspace, body.id);
      requireTeamAccess(workspace, agent, greeting.group);
      // The counter lastGreetingId stays as it is: if greeting 10 was the last one given, the next
      // is 11 even after its deletion.
      workspace.greetings = workspace.greetings.filter((other) => other !== greeting);
    },
  }),
];
