/*
 * Decides when the workspace is prompted to finish its set-up, from e-mail forwarding and channels
 * to ticket rules and teammates. Each hook derives a condition from permissions and, where needed,
 * channel statuses, a flag or a query. It hands that condition, with a dismissal store of its own,
 * to the prompt builder, which adds the buttons and hides what was closed. Hooks that load a list
 * use the same condition to enable the query and to judge its result.
 */
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";
import { getInvitationPath, INVITE_TEAMMATES } from "@/routing/team/invite-teammates";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { accountsQuery } from "@/services/accounts/accounts.list";
import { emailDomains } from "@/services/fernholt/domains/domains.list";
import { ticketRules } from "@/services/fernholt/rules/rules.list";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import { InvitationSource } from "@/stores/admin";
import {
  useAdditionalChannelsAlertStore,
  useBusinessDomainAlertStore,
  useEmailForwardingAlertStore,
  useInviteTeammatesAlertStore,
  useNoChannelsAlertStore,
  useTicketRulesAlertStore,
} from "@/stores/dismissible-alerts";
import type { GlobalAlert } from "../global-alert";
import type { AlertInput } from "../use-global-alerts";
import { usePromptBuilder } from "./use-prompt";

export function useEmailForwardingAlert({ can, channels }: AlertInput): GlobalAlert {
  // This right picks the text and the button together: without it the user is told to ask an
  // admin, and the false action leaves the button out.
  const canSetUp = can(Permission.WidgetConfiguration);
  const email = channels.statuses.find(({ id }) => id === "email");
  // A status that is loading or has failed can't tell whether forwarding works, so `isActive` is
  // read only after this. Keeping the check in a const also lets TypeScript narrow `email` in
  // `isDue`.
  const isKnown = channels.isConfigurationLoaded && email !== undefined && !email.isLoading && !email.isError;
  return usePromptBuilder()({
    id: "email-forwarding",
    content: canSetUp
      ? "Forward customer emails to your Ruxo inbox."
      : "Ask an admin to forward customer emails to your Ruxo inbox.",
    isDue: isKnown && !email.isActive && can(Permission.AccessToZideVazOnly) && channels.selected.has("email"),
    dismissal: useEmailForwardingAlertStore(),
    analyticsName: "email_forwarding_missing",
    action: canSetUp && { label: "Set up email forwarding", page: SettingsPaths.EMAIL_FORWARDING },
  });
}

export function useNoChannelsAlert({ can, channels }: AlertInput): GlobalAlert {
  // A selected website widget rules this alert out; the install code alert covers that case.
  // `isLoading` also counts failed statuses, so a failure is not taken for an inactive channel.
  // With no analytics name, neither button reports anything.
  return usePromptBuilder()({
    id: "no-channels",
    content: "Customers don't have a way to contact you.",
    isDue:
      !channels.isLoading &&
      !channels.selected.has("website-widget") &&
      channels.statuses.every(({ isActive }) => !isActive) &&
      can(Permission.AccessToZideVazOnly),
    dismissal: useNoChannelsAlertStore(),
    action: can(Permission.WidgetConfiguration) && { label: "Connect channel", page: SettingsPaths.CHANNELS },
  });
}

export function useBusinessDomainAlert({ can, channels }: AlertInput): GlobalAlert {
  // The flag hook stands first in the condition, since behind another operand it could be skipped
  // on some renders and upset React's order of hooks. `isEmailOnly` is false until the
  // configuration has loaded.
  const isOn = useEnvironmentFlag(EnvironmentFlag.AdoptionAlerts) && channels.isEmailOnly;
  // Only a loaded, empty list makes the alert due: while `domains` is undefined, its length is
  // undefined too, which is not 0.
  const { data: domains } = emailDomains.list.useQuery({ enabled: isOn });
  const canConnect = can(Permission.ManageEmailSettings);
  return usePromptBuilder()({
    id: "business-domain",
    kind: "info",
    content: canConnect
      ? "Reply to tickets from your business email."
      : "Ask an admin to connect a domain to reply from your business email.",
    isDue: isOn && domains?.length === 0,
    dismissal: useBusinessDomainAlertStore(),
    analyticsName: "domain_not_configured",
    action: canConnect && { label: "Connect domain", page: SettingsPaths.EMAIL },
  });
}

export function useTicketRulesAlert({ can, channels }: AlertInput): GlobalAlert {
  // Being part of `isOn`, the permission hides the whole alert, so the action below needs no
  // condition of its own.
  const isAllowed = can(Permission.ManageTicketingRules);
  const isOn = useEnvironmentFlag(EnvironmentFlag.AdoptionAlerts) && isAllowed && channels.isEmailOnly;
  const { data: rules } = ticketRules.list.useQuery({ enabled: isOn });
  return usePromptBuilder()({
    id: "ticket-rules",
    kind: "info",
    content: "Save time on tickets by automating repetitive tasks.",
    isDue: isOn && rules?.length === 0,
    dismissal: useTicketRulesAlertStore(),
    analyticsName: "ticket_rules_not_configured",
    action: { label: "Set up ticket rules", page: ticketRulesPaths.settings },
  });
}

export function useInviteTeammatesAlert({ can }: AlertInput): GlobalAlert {
  const isOn = useEnvironmentFlag(EnvironmentFlag.AdoptionAlerts) && can(Permission.ManageFernholtTeammates);
  // Exactly one account makes the alert due; two accounts or an undefined list keep it hidden.
  const { data: accountIds } = accountsQuery.useQuery({ enabled: isOn });
  const { teammates } = useTeamManagementPaths();
  return usePromptBuilder()({
    id: "invite-teammates",
    kind: "info",
    content: "Invite teammates to turn more conversations into closed deals.",
    isDue: isOn && accountIds?.length === 1,
    dismissal: useInviteTeammatesAlertStore(),
    analyticsName: "invite_teammates",
    action: { label: INVITE_TEAMMATES.name, page: teammates, to: getInvitationPath(InvitationSource.GlobalAlert) },
  });
}

export function useAdditionalChannelsAlert({ can, channels }: AlertInput): GlobalAlert {
  const isOn = useEnvironmentFlag(EnvironmentFlag.AdoptionAlerts) && can(Permission.WidgetConfiguration);
  // Both lists hold only channels that have a status; a selected key without one is in neither.
  const selected = channels.statuses.filter(({ id }) => channels.selected.has(id));
  const others = channels.statuses.filter(({ id }) => !channels.selected.has(id));
  // The length check matters because `every` is true for an empty list. With e-mail chosen and
  // active and Messenger neither chosen nor active, the alert is due; once Messenger becomes
  // active, `others` fails and it goes.
  const alert = usePromptBuilder()({
    id: "additional-channels",
    kind: "info",
    content: "Add more ways for customers to contact you.",
    isDue:
      isOn &&
      !channels.isLoading &&
      selected.length > 0 &&
      selected.every(({ isActive }) => isActive) &&
      others.every(({ isActive }) => !isActive),
    dismissal: useAdditionalChannelsAlertStore(),
    analyticsName: "additional_channels_not_connected",
    action: { label: "Connect more channels", page: SettingsPaths.CHANNELS },
  });
  // The prompt builder takes no such field, so it is added to the finished alert. The page is the
  // one that the button leads to.
  return { ...alert, hiddenOnPage: SettingsPaths.CHANNELS };
}
