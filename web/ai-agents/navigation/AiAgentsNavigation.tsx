/*
 * Builds the side menu of the AI agents section from the agents' own section, a Copilot item and a
 * Mirrowes group. Permissions decide at render time which parts appear. The Copilot item and the
 * Mirrowes group are components of their own, so their hooks for prefetching and active state run
 * only while they are rendered. Copilot has no permission condition here, which fits the index
 * route: that sends people without MessagingModuleMembership to the Copilot knowledge page.
 */
import { Link } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { SideNavigation } from "@/design-system/side-navigation/SideNavigation";
import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { getConfig } from "@/foundation/config/config.instance";
import { Add } from "@/icons/lib/Add";
import { Bot } from "@/icons/lib/Bot";
import { Copilot } from "@/icons/lib/Copilot";
import { Folder } from "@/icons/lib/Folder";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { useIsActivePath } from "@/routing/sections/use-is-active-path";
import { usePagePrefetch } from "@/routing/use-page-prefetch";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { MIRROWES_PATH } from "../mirrowes/mirrowe-paths";
import { AgentNavigationSection } from "./AgentNavigationSection";
import { useCreateAiAgentAction } from "./use-create-ai-agent-action";

/**
 * The hook returns null for people who may not create agents; the && then yields null and the
 * header stays without a button.
 */
function CreateAiAgentButton() {
  const create = useCreateAiAgentAction();
  return create && <Button kind="primary" size="xs" icon={Add} aria-label="Create AI agent" onClick={create} />;
}

function CopilotItem() {
  // The link leads to copilotKnowledge, but the highlight follows the copilot path, so the item
  // can stay active on Copilot pages other than the one it opens.
  const { copilot, copilotKnowledge } = getAiAgentPaths();
  return (
    <SideNavigationItem
      {...usePagePrefetch(copilotKnowledge)}
      as={Link}
      to={copilotKnowledge}
      label="Copilot"
      leftNode={{ kind: "icon", source: Copilot }}
      active={useIsActivePath()(copilot)}
      onClick={() => track().aiAgentSelected({ name: "Copilot" })}
    />
  );
}

/**
 * The Archives address is joined without a slash in between, so the configured base has to end in
 * one.
 */
function MirrowesGroup() {
  // One result marks both the item and its group, so the two can't disagree. Archives opens in a
  // new browser tab and never counts as active.
  const isActive = useIsActivePath()(MIRROWES_PATH);
  return (
    <SideNavigationGroup label="Mirrowes" isCollapsible defaultOpen hasActiveChild={isActive}>
      <SideNavigationItem
        {...usePagePrefetch(MIRROWES_PATH)}
        as={Link}
        to={MIRROWES_PATH}
        label="All"
        leftNode={{ kind: "icon", source: Bot }}
        active={isActive}
      />
      <SideNavigationItem
        href={`${getConfig().web.mirrowe}v2/archives`}
        target="_blank"
        rel="noreferrer"
        label="Archives"
        leftNode={{ kind: "icon", source: Folder }}
        rightNode={<Icon source={OpenInNew} size="small" />}
      />
    </SideNavigationGroup>
  );
}

export function AiAgentsNavigation() {
  const { resolver } = usePermissionResolver();
  return (
    <SideNavigation title="AI Agents" rightNode={<CreateAiAgentButton />}>
      {resolver(Permission.MessagingModuleMembership) && <AgentNavigationSection />}
      <CopilotItem />
      {resolver(Permission.ManageMirrowes) && <MirrowesGroup />}
    </SideNavigation>
  );
}
