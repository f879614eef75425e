/*
 * Invites a business to forward its support e-mail, in place of the plain text of an empty view.
 * The hook picks a variant from the view and the license, and the page passes it on to the
 * component. The variant sets the title and look, while the permission to manage e-mail settings
 * sets the description, the button label and where the button leads.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { TicketsIllustration } from "@/design-system/illustration/TicketsIllustration";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { getAdministratorsPath } from "@/foundation/paths/team-management-paths";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { useLicense } from "@/services/fernholt/licenses/use-license";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { useTicketView } from "../../views/use-ticket-view";
import { ticketsEmptyIcon } from "./TicketListEmptyState";

const TEXTS = {
  rich: {
    title: "Answer emails next to your chats",
    forManagers: "Forward your support email here. Every message becomes a ticket that your whole team can work on.",
    forOthers: "Once an admin forwards your support email here, every message becomes a ticket for your team.",
  },
  compact: {
    title: "Turn emails into tickets",
    forManagers: "Forward your support email to see tickets here.",
    forOthers: "Ask an admin to forward your support email.",
  },
};

/** Which promo takes the place of an empty view: none once an e-mail has arrived, and none in the folders. */
export function useEmailPromoVariant(): keyof typeof TEXTS | undefined {
  const { viewType } = useTicketView();
  const license = useLicense();
  // Without a loaded license nothing is known about the inbox, so the caller falls back to the
  // ordinary empty state.
  if (!license || license.flags.defaultInboxUsed) return undefined;
  if (viewType === TicketViewType.All) return "rich";
  // Views not named here get no promo. An empty Pending view, for example, yields undefined and
  // keeps its own text.
  return viewType === TicketViewType.Open || viewType === TicketViewType.Unassigned ? "compact" : undefined;
}

export function EmailChannelPromo({ variant }: { variant: keyof typeof TEXTS }) {
  const canManage = usePermission(Permission.ManageEmailSettings);
  const navigate = useNavigate();
  const teamPaths = useTeamManagementPaths();
  const { title, forManagers, forOthers } = TEXTS[variant];

  // The way for people without the permission: it opens the list of administrators, who can be
  // asked to do the setup.
  const showAdministrators = () => void navigate(getAdministratorsPath(teamPaths));

  function setUpForwarding(): void {
    // The modal is opened in the store before navigating, so its state is already set when the
    // settings page renders. getState reads the store at the time of the click, without
    // subscribing this component to it.
    useSettingsStore.getState().forwardingAddresses.openActivateModal();
    void navigate(SettingsPaths.EMAIL_FORWARDING);
  }

  return (
    <EmptyState
      centered
      {...(variant === "rich"
        ? { variant: "setup", illustration: <TicketsIllustration /> }
        : { icon: ticketsEmptyIcon })}
      title={title}
      description={canManage ? forManagers : forOthers}
      actions={
        <Button kind="primary" onClick={canManage ? setUpForwarding : showAdministrators}>
          {canManage ? "Set up forwarding" : "Ask an admin"}
        </Button>
      }
    />
  );
}
