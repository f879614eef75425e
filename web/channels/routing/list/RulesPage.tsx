/*
 * Frames the rules lists with a title, channel tabs, a button for a new rule and a notice for
 * viewers who may only look. One permission check drives both the notice and the button, so they
 * agree with each other. The lists themselves come in as children and can use the same check to
 * drop their own edit controls.
 */
import type { ReactNode } from "react";
import { Alert } from "@/design-system/alert/Alert";
import type { ButtonProps } from "@/design-system/button/Button";
import { RouteButton } from "@/design-system/button/RouteButton";
import { RouteLink } from "@/design-system/link/RouteLink";
import { Page } from "@/design-system/page/Page";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { Add } from "@/icons/lib/Add";
import { type SettingsTab, useSettingsTabItems } from "@/routing/settings/use-settings-tab-items";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { EnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import {
  CHAT_ROUTING_CHANNELS,
  ChatRoutingChannel,
  getRoutingChannelIcon,
  getRoutingChannelLabel,
  SOURCE_PARAM,
} from "../chat-routing-channel";
import { ChatRoutingStrings as strings } from "../chat-routing-strings";
import { ChatRulesSkeleton } from "./ChatRulesList";

/**
 * Must be called like any other hook, since it reads the permission through one.
 */
export const useIsReadOnly = () => !usePermission(Permission.ManageChatBasicRules);

/**
 * Ties the SMS tab to its environment flag. Other channels get no flag, so nothing here makes them
 * conditional.
 */
const toTab = (channel: ChatRoutingChannel): SettingsTab => ({
  id: channel,
  title: getRoutingChannelLabel(channel),
  icon: getRoutingChannelIcon(channel),
  path: chatRoutingPaths.list(channel),
  environmentFlag: channel === ChatRoutingChannel.Sms ? EnvironmentFlag.SmsNative : undefined,
});

interface RulesPageProps {
  /** The new-rule editor is at `new` below it. Without it the header has no button. */
  editorBasePath?: string;
  /**
   * Hides the tabs only. The tab items are still computed, because a hook may not be called
   * conditionally.
   */
  showChannelTabs?: boolean;
  children: ReactNode;
}

/** The frame of every rules list. */
export function RulesPage({ editorBasePath, showChannelTabs = true, children }: RulesPageProps) {
  const isReadOnly = useIsReadOnly();
  const { items } = useSettingsTabItems(CHAT_ROUTING_CHANNELS.map(toTab));
  return (
    <Page
      title={strings.pageTitle}
      description={strings.pageDescription}
      tabs={showChannelTabs ? items : undefined}
      skeleton={<ChatRulesSkeleton />}
      actions={
        editorBasePath && (
          <NewRuleButton editorBasePath={editorBasePath} source="header-button" size="sm">
            {strings.newRule}
          </NewRuleButton>
        )
      }
    >
      <ChatRulesBanners showReadOnlyBanner={isReadOnly} />
      {children}
    </Page>
  );
}

interface NewRuleButtonProps extends Pick<ButtonProps, "size" | "children"> {
  editorBasePath: string;
  /**
   * Ends up in the new-rule link as a query parameter, so the editor's address tells which of the
   * two buttons led there.
   */
  source: "header-button" | "empty-state";
}

/** Renders nothing for a viewer who may not manage the rules. */
export function NewRuleButton({ editorBasePath, source, ...button }: NewRuleButtonProps) {
  // The hook runs on every render, and the early return comes after it. Any further hook would
  // have to go above this line to keep the order of hooks stable.
  if (useIsReadOnly()) return null;
  // `new` takes the place where an existing rule's id would stand in the path. `editorBasePath`
  // must therefore come without a trailing slash or a query.
  return <RouteButton kind="primary" icon={Add} {...button} to={`${editorBasePath}/new?${SOURCE_PARAM}=${source}`} />;
}

function ChatRulesBanners({ showReadOnlyBanner }: { showReadOnlyBanner: boolean }) {
  // Called before the early return, so that the hook runs whether or not the notice is shown.
  const teamPaths = useTeamManagementPaths();
  if (!showReadOnlyBanner) return null;
  return (
    <Alert kind="info">
      {strings.readOnlyAlert.textBefore}
      <RouteLink to={teamPaths.teammates}>{strings.readOnlyAlert.contactLink}</RouteLink>
      {strings.readOnlyAlert.textAfter}
    </Alert>
  );
}
