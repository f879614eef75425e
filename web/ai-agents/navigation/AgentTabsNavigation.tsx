/*
 * Renders the side navigation of one agent: its name or a picker on top, and a link for each tab
 * below. `AgentTabsNavigation` gets the tabs from a hook and passes the path of the active one to
 * the picker, so that a switch to another agent stays on the same kind of page. Each link is built
 * from the agent's id and the tab's path, and only the skills tab receives the action that creates
 * a skill.
 */
import { Link, useNavigate, useParams } from "react-router";
import { useAppFrame } from "@/design-system/app-frame/app-frame-context";
import { Button } from "@/design-system/button/Button";
import { Divider } from "@/design-system/divider/Divider";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { AiAgentTab, getDefaultAiAgentTabPath } from "@/foundation/paths/ai-agent-tabs";
import { Add } from "@/icons/lib/Add";
import { AiAgentAvatar } from "@/people/AiAgentAvatar";
import { usePagePrefetch } from "@/routing/use-page-prefetch";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { track } from "@/services/analytics/analytics.instance";
import styles from "./AgentTabsNavigation.module.css";
import { TAB_ICONS } from "./tab-icons";
import { type AgentNavigationItem, useAgentNavigationItems } from "./use-agent-navigation-items";
import { useAgentSkillCreation } from "./use-agent-skill-creation";

function AgentRow({ agent }: { agent: AiAgent }) {
  return (
    <span className={styles.agent}>
      <AiAgentAvatar agent={agent} size="2xs" />
      <Text as="span" semiBold className={styles.agent__name}>
        {agent.name}
      </Text>
    </span>
  );
}

interface AgentPickerProps {
  agent: AiAgent;
  agents: AiAgent[];
  /** The open page of the agent, if any: the other agent opens on the same one. */
  currentTabPath: string | undefined;
}

function AgentPicker({ agent, agents, currentTabPath }: AgentPickerProps) {
  const navigate = useNavigate();
  // Can differ from `agent.id`: on a page outside any agent this is undefined, while `agent` is
  // still the one on show.
  const openAgentId = useParams().agentId;
  const { isFloatingSideNavigationEnabled, setUnpinnedNavigationVisibility } = useAppFrame();
  // A single agent leaves nothing to choose, so its name is plain text. The hooks have to stay
  // above this return, because the number of agents can change between renders and React needs the
  // same hooks each time.
  if (agents.length < 2) return <AgentRow agent={agent} />;

  function open(id: string) {
    // Compares with the agent in the URL and not with the selected one, so a pick of the agent on
    // show isn't dropped on a page outside any agent.
    if (id === openAgentId) return;
    track().aiAgentSelected({ name: agents.find((other) => other.id === id)?.name });
    if (isFloatingSideNavigationEnabled) setUnpinnedNavigationVisibility(false);
    // From the skills page of one agent, this leads to the skills page of the other. Without an
    // active tab, the default tab's path steps in.
    void navigate(getAiAgentPaths().agent(id, currentTabPath ?? getDefaultAiAgentTabPath()));
  }

  return (
    <KeyPicker
      ariaLabel="Select AI agent"
      placeholder="Select AI Agent"
      size="medium"
      searchMode="never"
      listFullWidth
      options={agents.map((option) => ({
        key: option.id,
        name: option.name,
        customElement: {
          listItemBody: <AgentRow agent={option} />,
          selectedItemBody: <AgentRow agent={option} />,
        },
      }))}
      selectedKey={agent.id}
      onChange={open}
    />
  );
}

interface TabItemProps extends AgentNavigationItem {
  to: string;
  /**
   * Null leaves the button out, as on every tab but the skills one.
   */
  onCreateSkill: (() => void) | null;
}

/**
 * Only an undefined `tooltip` gives the bare link. A null or empty one keeps the `Tooltip` around
 * it, and with that the link's place in the tree: a move between the two forms would make React
 * mount the link anew.
 */
function TabItem({ tab, to, isActive, mark, tooltip, onCreateSkill }: TabItemProps) {
  const createSkill = onCreateSkill && (
    <Button kind="plain" size="xs" icon={Add} aria-label="Create skill" onClick={onCreateSkill} />
  );
  // Serves both returns below, on its own or as the tooltip's trigger, so a tab looks and links
  // the same either way.
  const item = (
    <SideNavigationItem
      {...usePagePrefetch(to)}
      as={Link}
      to={to}
      label={tab.label}
      leftNode={{ kind: "icon", source: TAB_ICONS[tab.id] }}
      active={isActive}
      rightNode={mark && <span className={styles.mark}>{mark}</span>}
      action={createSkill}
    />
  );
  // The open tab only leaves its tooltip out: another element would lose the focus that its press has given it.
  return tooltip !== undefined ? (
    <Tooltip portal placement="right" triggerRenderer={item}>
      {tooltip}
    </Tooltip>
  ) : (
    item
  );
}

/** One agent's tabs, below the agent's name or a picker of all agents. */
export function AgentTabsNavigation({ agent, agents }: { agent: AiAgent; agents: AiAgent[] }) {
  // When no item is active, as on a page outside the agent's tabs, `find` gives undefined and the
  // picker gets no path.
  const items = useAgentNavigationItems(agent.id);
  const createSkill = useAgentSkillCreation(agent.id);
  return (
    <>
      <div className={styles.picker}>
        <AgentPicker {...{ agent, agents }} currentTabPath={items.find(({ isActive }) => isActive)?.tab.path} />
      </div>
      {items.map((item) => (
        <TabItem
          key={item.tab.id}
          {...item}
          to={getAiAgentPaths().agent(agent.id, item.tab.path)}
          onCreateSkill={item.tab === AiAgentTab.skills ? createSkill : null}
        />
      ))}
      <Divider color={DesignToken.BorderBasicSecondary} className={styles.divider} />
    </>
  );
}
