import { memo } from "react";
import { type NavigateFunction, useNavigate } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { useAppFrame } from "@/design-system/app-frame/app-frame-context";
import { Badge } from "@/design-system/badge/Badge";
import { Button } from "@/design-system/button/Button";
import { Pill } from "@/design-system/pill/Pill";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { buildSkillBuilderPath } from "@/foundation/paths/skill-builder-entry";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";
import { Add } from "@/icons/lib/Add";
import { ArrowsShuffle } from "@/icons/lib/ArrowsShuffle";
import { Automation } from "@/icons/lib/Automation";
import { Channels } from "@/icons/lib/Channels";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { PlayCircle } from "@/icons/lib/PlayCircle";
import { Tools } from "@/icons/lib/Tools";
import { useMayOpenSettings } from "@/routing/settings/use-visible-settings-navigation";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { track } from "@/services/analytics/analytics.instance";
import { useChannelStatuses } from "@/services/channels/use-channel-statuses";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { useAutomationsStore } from "@/stores/automations";
import { AiAgentMenuItem } from "./AiAgentMenuItem";
import { getAiAgentMenuEntry } from "./ai-agent-menu-entry";
import { CreateMenuSubItem, type CreateMenuSubItemProps } from "./CreateMenuSubItem";
import { openAgentSkillCreation } from "./open-agent-skill-creation";
import { useChatPageLink } from "./use-chat-page-link";
import { type CreateMenuChannel, useCreateMenuChannels } from "./use-create-menu-channels";

/* The statuses are read by components of their own, so that they are only requested once the menu is open. */

function ActivePill({ channel }: { channel: CreateMenuChannel }) {
  const isActive = useChannelStatuses().some(({ id, isActive }) => isActive && id === channel.key);
  return isActive && <Pill size="sm" kind="success" value="On" />;
}

function NoActiveChannelsHint({ channels }: { channels: CreateMenuChannel[] }) {
  const statuses = useChannelStatuses().filter(({ id }) => channels.some(({ key }) => key === id));
  if (statuses.some(({ isActive, isLoading }) => isActive || isLoading)) return null;
  const hint = "Connect a channel so that customers can reach you.";
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      triggerRenderer={<Badge variant="alert" size="sm" role="img" aria-label={hint} />}
    >
      {hint}
    </Tooltip>
  );
}

/** Leads to the places where the workspace is extended, as far as the viewer may open them. */
export function InboxCreateMenu() {
  return <Menu navigate={useNavigate()} />;
}

/** Memoized, since `useNavigate` renders its caller on every navigation. */
const Menu = memo(function Menu({ navigate }: { navigate: NavigateFunction }) {
  const { setUnpinnedNavigationVisibility } = useAppFrame();
  const mayOpen = useMayOpenSettings();
  const channels = useCreateMenuChannels().filter(({ navigationPath }) => mayOpen(navigationPath));
  const chatPage = useChatPageLink();
  const { resolver } = usePermissionResolver();
  const managesAiAgents = resolver(Permission.MessagingModuleAccess) && resolver(Permission.ManageAiAgents);

  function link(key: string, path: string, item: CreateMenuSubItemProps, onOpen?: () => void): ActionMenuOption[] {
    if (!mayOpen(path)) return [];
    function onClick() {
      onOpen?.();
      setUnpinnedNavigationVisibility(false);
      void navigate(path);
    }
    return [{ key, element: <CreateMenuSubItem {...item} />, onClick }];
  }

  function openAiAgents() {
    setUnpinnedNavigationVisibility(false);
    const agents = (aiAgentsQuery.read() ?? []).flatMap((id) => aiAgentQuery.read(id) ?? []);
    if (getAiAgentMenuEntry(agents).label === "Create AI Agent")
      useAutomationsStore.getState().aiAgents.openModal({ type: "create" });
    else void navigate(getAiAgentPaths().base);
  }

  const agentSkill: ActionMenuOption = {
    key: "create-ai-agent-skill",
    element: <CreateMenuSubItem icon={Tools} header="Create AI Agent skill" description="Automate your AI Agent" />,
    onClick() {
      setUnpinnedNavigationVisibility(false);
      void openAgentSkillCreation(navigate);
    },
  };
  const automations: ActionMenuOption[] = [
    ...(managesAiAgents ? [{ key: "ai-agent", element: <AiAgentMenuItem />, onClick: openAiAgents }] : []),
    {
      key: "create-skill",
      element: <CreateMenuSubItem icon={PlayCircle} header="Create skill" description="Automate your workspace" />,
      onClick() {
        setUnpinnedNavigationVisibility(false);
        void navigate(buildSkillBuilderPath());
      },
    },
    ...(managesAiAgents ? [agentSkill] : []),
    ...link("route-chats", `${chatRoutingPaths.base}?source=inbox_menu`, {
      icon: ArrowsShuffle,
      header: "Route chats",
      description: "Route customers to the right team",
    }),
    ...link("create-ticket-rule", `${ticketRulesPaths.settings}?source=inbox_menu`, {
      icon: Automation,
      header: "Create ticket rule",
      description: "Manage and route tickets automatically",
    }),
  ];
  const channelOptions = channels.flatMap((channel) => {
    const { key, navigationPath, icon, label, description, channelName, withDivider } = channel;
    const item = { icon, header: label, description, rightNode: <ActivePill channel={channel} /> };
    const report = () =>
      track().channelButtonClicked({ channel_name: channelName, action: "setup", location: "inbox" });
    return link(key, navigationPath, item, report).map((option) => ({ ...option, withDivider }));
  });

  const options: ActionMenuOption[] = [
    { key: "automations", element: "Automate", groupHeader: true },
    ...automations,
    { key: "reach", element: "Reach customers", groupHeader: true },
  ];
  if (channels.length > 0) {
    const hint = <NoActiveChannelsHint channels={channels} />;
    const all = link("all-channels", SettingsPaths.CHANNELS, {
      icon: Channels,
      header: "All channels",
      description: "See every channel and its status",
    });
    options.push({
      key: "channels",
      element: (
        <CreateMenuSubItem
          icon={Channels}
          header="Connect a channel"
          description="Widget, email, and messaging apps"
          rightNode={hint}
        />
      ),
      options: [...channelOptions, ...all],
    });
  }
  options.push(
    {
      key: "copy-chat-page",
      element: (
        <CreateMenuSubItem
          icon={ContentCopy}
          header="Copy chat page link"
          description="Let customers chat from anywhere"
        />
      ),
      onClick: chatPage.copy,
    },
    {
      key: "preview-chat-page",
      element: (
        <CreateMenuSubItem icon={OpenInNew} header="Preview chat page" description="See it as your customers do" />
      ),
      onClick: chatPage.preview,
    },
  );

  return (
    <ActionMenu
      aria-label="Create"
      placement="bottom-start"
      portal
      triggerRenderer={<Button kind="secondary" size="xs" icon={Add} aria-label="Create" />}
      options={options}
    />
  );
});
