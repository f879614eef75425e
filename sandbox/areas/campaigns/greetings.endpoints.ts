import { z } from "zod";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { wire } from "../../core/endpoint";
import { nextNumericId } from "../../core/ids";
import { pagedBody, takePage } from "../../core/paging";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { configurationAction } from "../../services/quintaro";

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

const greetingFields = z
  .strictObject({
    name: z.string(),
    group: z.int(),
    active: z.boolean(),
    type: z.enum(["normal", "announcement"]),
    active_from: z.string(),
    active_until: z.string(),
    rules: z.array(rule),
    rich_message: z.object({ template_id: z.enum(["cards", "quick_replies"]), elements: z.array(element) }),
    properties: z.record(z.string(), z.string()),
  })
  .partial();

const byId = z.object({ id: z.int() });

const findGreeting = ({ greetings }: Workspace, id: number): Greeting =>
  found(
    greetings.find((greeting) => greeting.id === id),
    "Greeting",
  );

export const endpoints = [
  configurationAction("list_greetings", {
    body: pagedBody({}, 25),
    response: wire<{ greetings: Greeting[]; next_page_id?: string }>(),
    handle({ workspace, body }) {
      const { items, next_page_id } = takePage(workspace.greetings, body);
      return { greetings: items, next_page_id };
    },
  }),

  configurationAction("get_greeting", {
    body: byId,
    response: wire<Greeting>(),
    handle: ({ workspace, body }) => findGreeting(workspace, body.id),
  }),

  configurationAction("create_greeting", {
    // A duplicate is sent with the id of its original, which is ignored.
    body: greetingFields.required({ name: true, rules: true, properties: true }).extend({ id: z.int().optional() }),
    response: wire<{ id: number }>(),
    handle({ workspace: { greetings }, body }) {
      const id = nextNumericId(greetings);
      greetings.push({ group: 0, active: false, ...body, id });
      return { id };
    },
  }),

  configurationAction("update_greeting", {
    body: greetingFields.extend(byId.shape),
    handle({ workspace, body }) {
      Object.assign(findGreeting(workspace, body.id), body);
    },
  }),

  configurationAction("delete_greeting", {
    body: byId,
    handle({ workspace, body }) {
      const greeting = findGreeting(workspace, body.id);
      workspace.greetings = workspace.greetings.filter((other) => other !== greeting);
    },
  }),
];
