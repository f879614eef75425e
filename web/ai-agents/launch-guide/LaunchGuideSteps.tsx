/*
 * Lists the steps of the guide and keeps at most one of them open. LaunchGuideSteps owns the open
 * step and builds each step's props with propsOf, including a report function that already knows
 * the step's id. Each step component picks its title, buttons and footer from the state it gets,
 * then hands the open state on to LaunchGuideStepAccordion. A press is reported first and carried
 * out second, whether it navigates, opens a dialog or activates the agent. Creating the agent is
 * shown as a finished step in front of the others, whose order comes from useStepOrder.
 */
import { type ReactNode, useState } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { RouteLink } from "@/design-system/link/RouteLink";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { countOf } from "@/foundation/format/numbers";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { buildSkillBuilderPath } from "@/foundation/paths/skill-builder-entry";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { AiAgent } from "@/icons/lib/AiAgent";
import { ChatModernWindow } from "@/icons/lib/ChatModernWindow";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Tag as TagIcon } from "@/icons/lib/Tag";
import { Tickets } from "@/icons/lib/Tickets";
import { getChannelIcon } from "@/services/agent-chat/chats/chat-channel";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { getAiAgentProfilePath, getAiAgentSkillsPath } from "@/services/ai-agents/agents/ai-agent-links";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useEnabledSkillsCount } from "@/services/ai-agents/agents/use-enabled-skills-count";
import { track } from "@/services/analytics/analytics.instance";
import { CHAT_CHANNELS } from "@/services/channels/chat-channels";
import { toChannelStatusId } from "@/services/channels/use-channel-statuses";
import { readLearnedSource } from "@/services/knowledge/read-sources";
import type { LaunchGuideStepId } from "@/services/onboarding/launch-guide-history";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { ActivationDialogs } from "../activation/ActivationDialogs";
import { type ActivationStrategy, useAiAgentActivation } from "../activation/use-ai-agent-activation";
import { useLaunchGuideSettingsDestinations } from "../readiness/use-launch-guide-settings-destinations";
import styles from "./LaunchGuide.module.css";
import { LaunchGuideStepAccordion } from "./LaunchGuideStepAccordion";
import { type useLaunchGuideSteps, useStepOrder } from "./use-launch-guide-steps";

/**
 * Tooltip of the buttons that are disabled for people who can't manage AI agents. Buttons that
 * merely lead to another page stay enabled for them.
 */
const NO_RIGHT = "Only admins can set up AI Agents";
const MAX_CHANNEL_ICONS = 4;
/**
 * Keyed by the state of the knowledge step, so a new state needs a title here.
 */
const KNOWLEDGE_TITLES = {
  todo: "Add knowledge",
  processing: "Learning your knowledge",
  completed: "Knowledge added",
  regressed: "Fix your knowledge",
};
/**
 * Fixed examples of what skills can do. They don't reflect the agent's own skills, whose number
 * appears in the badge.
 */
const SKILLS = [
  { icon: ShoppingCart, label: "Recommend products" },
  { icon: Tickets, label: "Create tickets" },
  { icon: TagIcon, label: "Send discounts" },
];

/**
 * Taken from the hook's return type, so the props here follow when the hook changes.
 */
type Steps = ReturnType<typeof useLaunchGuideSteps>;

/**
 * Built by propsOf. The step components take out what they need themselves and spread the rest
 * into the accordion.
 */
interface StepProps {
  agentId: string;
  isOpen: boolean;
  onOpen: () => void;
  onClose: () => void;
  /** Reports a press on one of the step's buttons. */
  report: (action: string, priority?: ActivationStrategy) => void;
}

const getIcon = (id: string) => {
  // The ids are channel status ids, so each channel is converted before comparing. An id that
  // matches no channel gets the general chat window icon instead of failing.
  const channel = CHAT_CHANNELS.find((candidate) => toChannelStatusId(candidate) === id);
  return channel ? getChannelIcon(channel) : ChatModernWindow;
};

/**
 * The icons form one image with one label for screen readers. With seven ids, four icons are
 * drawn, while the label for connected channels still counts seven.
 */
const ChannelIcons = ({ ids, label }: { ids: string[]; label: string }) => (
  <span role="img" aria-label={label} className={styles.channels}>
    {ids.slice(0, MAX_CHANNEL_ICONS).map((id) => (
      <Icon key={id} source={getIcon(id)} size="small" />
    ))}
  </span>
);

/**
 * Has no completion state to look up: the guide is about an agent that exists already, so the step
 * is passed as complete. With no enabled skills the badge is false and nothing is drawn.
 */
function CreateStep({ agentId, report, ...step }: StepProps) {
  const count = useEnabledSkillsCount(agentId);
  const canManage = useCanManageAiAgents();
  const navigate = useNavigate();
  return (
    <LaunchGuideStepAccordion
      {...step}
      isComplete
      title="Create AI agent"
      description="Tell your AI Agent when to act and what to do with skills."
      badge={count > 0 && <Tag>{countOf(count, "skill")}</Tag>}
      footer={
        <>
          <Button
            size="sm"
            disabled={!canManage}
            tooltipContent={canManage ? undefined : NO_RIGHT}
            onClick={() => {
              report("create_skill");
              // The agent's id travels in the router state rather than in the path, and the
              // current path is given as the place the user came from.
              void navigate(buildSkillBuilderPath({ from: getCurrentPath() }), { state: { agentId } });
            }}
          >
            Create skill
          </Button>
          <Button
            size="sm"
            kind="text"
            onClick={() => {
              report("see_all_skills");
              void navigate(getAiAgentSkillsPath(agentId));
            }}
          >
            See all skills
          </Button>
        </>
      }
    >
      {SKILLS.map(({ icon, label }) => (
        <Tag key={label} leftNode={<Icon source={icon} size="small" />}>
          {label}
        </Tag>
      ))}
    </LaunchGuideStepAccordion>
  );
}

function KnowledgeStep({ agentId, report, knowledge, ...step }: StepProps & Pick<Steps, "knowledge">) {
  const canManage = useCanManageAiAgents();
  const navigate = useNavigate();
  const { openModal } = useKnowledgeHubStore();
  const { state, sourceCounts, source, isComplete, isUpdating } = knowledge;
  // While knowledge is being processed or is complete, the actions are false and the accordion
  // leaves their block out. The footer depends on the number of sources instead, so "regressed"
  // can show both.
  const hasActions = state === "todo" || state === "regressed";
  // Spread into both buttons for adding knowledge, so that they are disabled for the same reason
  // and with the same explanation.
  const guard = { disabled: !canManage, tooltipContent: canManage ? undefined : NO_RIGHT };
  const { totalSourceCount: count } = sourceCounts;
  // Only a source of type "URL" is looked up for an address. For another type, or when no address
  // is found, the footer falls back to the number of sources.
  const url = source?.source_type === "URL" ? readLearnedSource(source.id)?.url : undefined;
  return (
    <LaunchGuideStepAccordion
      {...step}
      isComplete={isComplete}
      title={KNOWLEDGE_TITLES[state]}
      description="Most teams hit 80% resolution rates from their website alone."
      footer={
        count > 0 && (
          <>
            <Text as="div" size="sm" className={styles.source}>
              <OverflowTooltipText text={url ?? countOf(count, "source")} />
            </Text>
            <Button
              size="sm"
              onClick={() => {
                report("manage_knowledge");
                void navigate(getAiAgentPaths().agent(agentId, "knowledge"));
              }}
            >
              Manage knowledge
            </Button>
          </>
        )
      }
    >
      {hasActions && (
        <>
          <Button
            {...guard}
            size="sm"
            kind="primary"
            loading={isUpdating}
            onClick={() => {
              report("add_website");
              // The step renders no dialog itself. It names the modal in the shared knowledge
              // store, and KnowledgeModals is mounted once in the guide.
              openModal({ modal: "add-website" });
            }}
          >
            Add website
          </Button>
          <Button
            {...guard}
            size="sm"
            onClick={() => {
              report("add_files");
              openModal({ modal: "add-file" });
            }}
          >
            Add files
          </Button>
        </>
      )}
    </LaunchGuideStepAccordion>
  );
}

/**
 * Offers two ways to turn the agent on, or a link to its profile once it is enabled. wasCompleted
 * has a small part here: it removes the icon from the primary button when the step had been
 * completed before.
 */
function AcceptingChatsStep({ agentId, report, wasCompleted, ...step }: StepProps & { wasCompleted: boolean }) {
  const { enabled } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const canManage = useCanManageAiAgents();
  const navigate = useNavigate();
  const activation = useAiAgentActivation(agentId, () => {});
  // Null when no activation is under way. Otherwise the matching button shows its loading state
  // and both are disabled, so a second strategy can't be started meanwhile.
  const { activeStrategy } = activation;
  const isNarrow = useMediaQuery("(width <= 600px)");

  const renderButton = (strategy: ActivationStrategy, label: string, explanation: string) => (
    <Button
      size="sm"
      kind={strategy === "primary" ? "primary" : "secondary"}
      icon={strategy === "primary" && !wasCompleted ? AiAgent : undefined}
      loading={activeStrategy === strategy}
      disabled={!canManage || activeStrategy !== null}
      tooltipContent={canManage ? explanation : NO_RIGHT}
      onClick={() => {
        // Counts presses, not successes: "backup" gives the action "turn_on_backup" with the
        // priority "backup", even when the dialog that follows is cancelled or the request fails.
        report(`turn_on_${strategy}`, strategy);
        activation.assign(strategy);
      }}
    >
      {label}
    </Button>
  );

  // The dialogs sit beside the accordion, not among its children. The children disappear as soon
  // as the agent is enabled, and closing the step would collapse them.
  return (
    <>
      <LaunchGuideStepAccordion
        {...step}
        isComplete={enabled}
        title="Activate your AI Agent"
        description="Let your AI Agent handle chats first, or use it as backup when your team is busy or unavailable."
        footer={
          enabled && (
            <>
              <Text as="span" size="sm">
                Answering chats
              </Text>
              <Button
                size="sm"
                onClick={() => {
                  report("view_profile");
                  void navigate(getAiAgentProfilePath(agentId));
                }}
              >
                View profile
              </Button>
            </>
          )
        }
      >
        {!enabled && (
          <>
            {renderButton(
              "primary",
              isNarrow ? "AI Agent first" : "Let AI Agent respond first",
              "AI Agent gets every new chat before your team",
            )}
            {renderButton("backup", "Use as backup", "AI Agent gets chats when nobody in your team can take them")}
          </>
        )}
      </LaunchGuideStepAccordion>
      <ActivationDialogs activation={activation} />
    </>
  );
}

/**
 * Shows either a footer or the connect actions, never both, depending on whether the state has an
 * entry in footers.
 */
function ChannelsStep({ report, channels, ...step }: Omit<StepProps, "agentId"> & Pick<Steps, "channels">) {
  const { chatPageHref, isChatPageExternal, openChannels } = useLaunchGuideSettingsDestinations();
  const { connectedChannels, state, isComplete } = channels;
  // Used twice, as visible text and as the label of the icons next to it.
  const connected = `Connected to ${countOf(connectedChannels.length, "channel")}`;

  // Both labels lead to the same place through openChannels. The action name is what tells them
  // apart in analytics.
  const renderButton = (label: string, action: string, kind?: "primary") => (
    <Button
      size="sm"
      kind={kind}
      onClick={() => {
        report(action);
        openChannels();
      }}
    >
      {label}
    </Button>
  );

  // States missing from this map get the primary connect button and the icons of available
  // channels instead. Adding an entry for a state therefore also removes those from it.
  const footers: Partial<Record<typeof state, ReactNode>> = {
    completed: (
      <>
        <Text as="span" size="sm">
          {connected}
        </Text>
        <ChannelIcons ids={connectedChannels} label={connected} />
        {renderButton("Manage channels", "manage_channels")}
      </>
    ),
    regressed: (
      <>
        <Text as="span" size="sm">
          Some channels were disconnected
        </Text>
        {renderButton("Connect channels", "connect_channels")}
      </>
    ),
  };
  return (
    <LaunchGuideStepAccordion
      {...step}
      isComplete={isComplete}
      title="Connect your channels"
      description={
        <>
          Agent is live on{" "}
          {isChatPageExternal ? (
            <ExternalLink href={chatPageHref}>chat page</ExternalLink>
          ) : (
            <RouteLink to={chatPageHref}>chat page</RouteLink>
          )}
          . Add more channels to reach customers.
        </>
      }
      footer={footers[state]}
    >
      {!footers[state] && (
        <>
          {renderButton("Connect channels", "connect_channels", "primary")}
          <ChannelIcons ids={["website-widget", ...CHAT_CHANNELS.map(toChannelStatusId)]} label="Available channels" />
        </>
      )}
    </LaunchGuideStepAccordion>
  );
}

interface LaunchGuideStepsProps {
  agentId: string;
  steps: Steps;
  wasCompletedByStep: Record<LaunchGuideStepId, boolean>;
}

/** What makes the agent go live, one open step at a time. */
export function LaunchGuideSteps({ agentId, steps, wasCompletedByStep }: LaunchGuideStepsProps) {
  const { isCompleteByStep, knowledge, channels } = steps;
  // Undefined means that all steps are closed, which is how the guide starts. Holding one id
  // rather than a flag per step is what keeps two steps from being open together.
  const [openStep, setOpenStep] = useState<LaunchGuideStepId | "create">();
  // Ordered by what is complete now, not by what was completed in the past.
  const order = useStepOrder(isCompleteByStep);

  // "create" is handled apart throughout, since it isn't a LaunchGuideStepId and has no entry in
  // the completion maps.
  const propsOf = (id: LaunchGuideStepId | "create"): StepProps => ({
    agentId,
    isOpen: openStep === id,
    onOpen: () => setOpenStep(id),
    onClose: () => setOpenStep(undefined),
    // Ids are turned into analytics names, as in "accepting-chats" to "accepting_chats". Only the
    // first hyphen is replaced, so an id with two would need more. A step counts as completed if
    // it is complete now or was before, and priority is left out altogether when none is given.
    report: (action, priority) =>
      track().aiAgentLaunchGuideStepActionPerformed({
        action,
        step_name: id === "create" ? "create_ai_agent" : id.replace("-", "_"),
        is_step_completed: id === "create" || isCompleteByStep[id] || wasCompletedByStep[id],
        ...(priority && { priority }),
      }),
  });

  // The keys let React move a step when the order changes instead of mounting it anew, which would
  // lose an activation in progress in AcceptingChatsStep.
  const views: Record<LaunchGuideStepId, ReactNode> = {
    knowledge: <KnowledgeStep key="knowledge" {...propsOf("knowledge")} knowledge={knowledge} />,
    "accepting-chats": (
      <AcceptingChatsStep
        key="accepting-chats"
        {...propsOf("accepting-chats")}
        wasCompleted={wasCompletedByStep["accepting-chats"]}
      />
    ),
    channels: <ChannelsStep key="channels" {...propsOf("channels")} channels={channels} />,
  };
  return (
    <ol className={styles.steps}>
      <CreateStep {...propsOf("create")} />
      {order.map((step) => views[step])}
    </ol>
  );
}
