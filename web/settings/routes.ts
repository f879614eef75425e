import { index, layout, type RouteConfigEntry, route } from "@react-router/dev/routes";
import { formsRoutes } from "./forms/routes";

/** Makes routes reachable only while the environment flag with this key is on. A flag can have one guard. */
const flagGuardLayout = (flagKey: string, children: RouteConfigEntry[]) =>
  layout("routing/flag-guard/flag-guard.route.tsx", { id: `flag-guard:${flagKey}` }, children);

/** The settings routes, with the settings pages of other features. File paths are relative to `web/`. */
export const createSettingsRoutes = (featureRoutes: RouteConfigEntry[]): RouteConfigEntry[] => [
  route("settings", "settings/frame/settings-layout.route.ts", [
    index("settings/frame/settings-index.route.tsx"),
    ...featureRoutes,
    route("notifications", "settings/notifications/notifications.route.tsx"),
    route("chat-availability", "settings/chats/chat-availability.route.tsx"),
    route("chats", "settings/chats/chats-index.route.ts"),
    route("chats/chat-timeout", "settings/chats/chat-timeout.route.tsx"),
    route("company", "settings/company/company-redirect.route.tsx"),
    route("company-details", "settings/company/company-details.route.tsx"),
    route("routing/ticket-rules", "settings/ticket-rules/ticket-rules.route.tsx", [
      index("settings/ticket-rules/ticket-rules-path.route.ts"),
      route("*", "settings/ticket-rules/ticket-rule-creator.route.ts"),
    ]),
    route("tickets/email-templates", "settings/email-templates/email-templates.route.tsx", [
      index("settings/email-templates/email-templates-path.route.ts", { id: "email-templates-index" }),
      route("*", "settings/email-templates/email-templates-path.route.ts"),
    ]),
    route("email-templates", "settings/email-templates/email-templates-redirect.route.tsx"),
    route("customers/customer-fields", "settings/customer-fields/customer-fields-layout.route.tsx", [
      index("settings/customer-fields/customer-fields.route.tsx"),
      route("add", "settings/customer-fields/add-field.route.tsx"),
      route(":id/edit", "settings/customer-fields/edit-field.route.tsx"),
    ]),
    ...formsRoutes,
    route("tags", "settings/tags/tags-layout.route.tsx", [
      route("chat", "settings/tags/chat-tags.route.tsx"),
      route("ticket", "settings/tags/ticket-tags.route.tsx"),
    ]),
    route("canned-responses", "settings/canned-responses/canned-responses-index.route.tsx"),
    route("canned-responses/chat", "settings/canned-responses/chat/chat-responses.route.tsx"),
    route("canned-responses/ticket", "settings/canned-responses/ticket/ticket-responses.route.tsx"),
    route("tickets/ticket-fields", "settings/ticket-fields/ticket-fields-layout.route.tsx", [
      index("settings/ticket-fields/ticket-fields.route.tsx"),
      route("add", "settings/ticket-fields/add-ticket-field.route.tsx"),
      route(":customFieldID/edit", "settings/ticket-fields/edit-ticket-field.route.tsx"),
    ]),
    flagGuardLayout("summary-language-settings", [route("ai-summary", "settings/ai-summary/ai-summary.route.tsx")]),
    route("desktop-app", "settings/desktop-app/desktop-app.route.tsx"),
    route("custom-forms", "settings/custom-forms/custom-forms-layout.route.tsx", [
      index("settings/custom-forms/custom-forms.route.tsx"),
      route("new", "settings/custom-forms/editor/new-form.route.tsx"),
      route(":contactFormID/edit", "settings/custom-forms/editor/edit-form.route.tsx"),
    ]),
    route("customers/qualification", "settings/qualification/qualification.route.tsx"),
    route("security", "settings/spam/spam-index.route.ts", { id: "security-index" }),
    route("security/login", "settings/security/login/login.route.tsx"),
    flagGuardLayout("invitation-settings", [
      route("security/invitations", "settings/security/invitations/invitations.route.tsx"),
    ]),
    route("security/trusted-domains", "settings/security/trusted-domains/trusted-domains.route.tsx"),
    route("security/banned-customers", "settings/banned-customers/banned-customers.route.tsx"),
    route("security/spam", "settings/spam/spam.route.tsx", [
      index("settings/spam/spam-index.route.ts"),
      route("trusted", "settings/spam/trusted.route.tsx"),
      route("blocked", "settings/spam/blocked.route.tsx"),
    ]),
  ]),
  flagGuardLayout("email-unsubscribe-page", [
    route("weekly-summary", "settings/weekly-summary/weekly-summary.route.tsx"),
  ]),
  route("automations/ticket-rules/*", "settings/ticket-rules/ticket-rules-redirect.route.tsx"),
];
