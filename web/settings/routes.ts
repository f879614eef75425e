import type { RouteObject } from "react-router";
import { index, layout, route } from "@/routing/route-table";
import type { EnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { formsRoutes } from "./forms/routes";

/** Makes routes reachable only while the environment flag with this key is on. A flag can have one guard. */
const flagGuardLayout = (flagKey: EnvironmentFlag, children: RouteObject[]): RouteObject => ({
  ...layout(() => import("@/routing/flag-guard/flag-guard.route"), children),
  id: `flag-guard:${flagKey}`,
});

/** The settings routes, with the settings pages of other features. */
export const createSettingsRoutes = (featureRoutes: RouteObject[]): RouteObject[] => [
  route("settings", () => import("./frame/settings-layout.route"), [
    index(() => import("./frame/settings-index.route")),
    ...featureRoutes,
    route("notifications", () => import("./notifications/notifications.route")),
    route("chat-availability", () => import("./chats/chat-availability.route")),
    route("chats", () => import("./chats/chats-index.route")),
    route("chats/chat-timeout", () => import("./chats/chat-timeout.route")),
    route("company", () => import("./company/company-redirect.route")),
    route("company-details", () => import("./company/company-details.route")),
    route("routing/ticket-rules", () => import("./ticket-rules/ticket-rules.route"), [
      index(() => import("./ticket-rules/ticket-rules-path.route")),
      route("*", () => import("./ticket-rules/ticket-rule-creator.route")),
    ]),
    route("tickets/email-templates", () => import("./email-templates/email-templates.route"), [
      index(() => import("./email-templates/email-templates-path.route")),
      route("*", () => import("./email-templates/email-templates-path.route")),
    ]),
    route("email-templates", () => import("./email-templates/email-templates-redirect.route")),
    route("customers/customer-fields", () => import("./customer-fields/customer-fields-layout.route"), [
      index(() => import("./customer-fields/customer-fields.route")),
      route("add", () => import("./customer-fields/add-field.route")),
      route(":id/edit", () => import("./customer-fields/edit-field.route")),
    ]),
    ...formsRoutes,
    route("tags", () => import("./tags/tags-layout.route"), [
      index(() => import("./tags/tags-index.route")),
      route("chat", () => import("./tags/chat-tags.route")),
      route("ticket", () => import("./tags/ticket-tags.route")),
    ]),
    route("canned-responses", () => import("./canned-responses/canned-responses-index.route")),
    route("canned-responses/chat", () => import("./canned-responses/chat/chat-responses.route")),
    route("canned-responses/ticket", () => import("./canned-responses/ticket/ticket-responses.route")),
    route("tickets/ticket-fields", () => import("./ticket-fields/ticket-fields-layout.route"), [
      index(() => import("./ticket-fields/ticket-fields.route")),
      route("add", () => import("./ticket-fields/add-ticket-field.route")),
      route(":customFieldID/edit", () => import("./ticket-fields/edit-ticket-field.route")),
    ]),
    flagGuardLayout("summary-language-settings", [route("ai-summary", () => import("./ai-summary/ai-summary.route"))]),
    route("desktop-app", () => import("./desktop-app/desktop-app.route")),
    route("custom-forms", () => import("./custom-forms/custom-forms-layout.route"), [
      index(() => import("./custom-forms/custom-forms.route")),
      route("new", () => import("./custom-forms/editor/new-form.route")),
      route(":contactFormID/edit", () => import("./custom-forms/editor/edit-form.route")),
    ]),
    route("customers/qualification", () => import("./qualification/qualification.route")),
    route("security", () => import("./spam/spam-index.route")),
    route("security/login", () => import("./security/login/login.route")),
    flagGuardLayout("invitation-settings", [
      route("security/invitations", () => import("./security/invitations/invitations.route")),
    ]),
    route("security/trusted-domains", () => import("./security/trusted-domains/trusted-domains.route")),
    route("security/banned-customers", () => import("./banned-customers/banned-customers.route")),
    route("security/spam", () => import("./spam/spam.route"), [
      index(() => import("./spam/spam-index.route")),
      route("trusted", () => import("./spam/trusted.route")),
      route("blocked", () => import("./spam/blocked.route")),
    ]),
  ]),
  flagGuardLayout("email-unsubscribe-page", [
    route("weekly-summary", () => import("./weekly-summary/weekly-summary.route")),
  ]),
  route("automations/ticket-rules/*", () => import("./ticket-rules/ticket-rules-redirect.route")),
];
