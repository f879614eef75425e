/*
 * Draws the planned workflow from the builder store as a trigger followed by its steps. The pane
 * loads the catalogue once there is a plan and passes its success down, and the trigger and the
 * steps then look up their own catalogue items. Until an item is found, general wording, the
 * task's name and a default icon take its place. A click on a step opens the step editor through
 * the same store.
 */
import { Fragment } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import { Automation } from "@/icons/lib/Automation";
import { Tools } from "@/icons/lib/Tools";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import type { WorkflowPlan } from "@/services/skill-builder/skill-builder.types";
import { catalogueItemQuery, catalogueQuery } from "@/services/workflows/items.get";
import {
  WorkflowApp,
  WorkflowExecutionScope,
  type WorkflowTask,
  WorkflowTriggerType,
} from "@/services/workflows/workflows-api.types";
import { getWorkflowAppLook } from "../../apps/workflow-app-looks";
import { useSkillBuilderStore } from "../conversation/skill-builder-store";
import styles from "./preview.module.css";
import { ChatStepSettings, TicketStepSettings } from "./StepSettings";

const TRIGGERS: Record<WorkflowTriggerType, string> = {
  manual_only: "When a teammate runs it",
  ai_agent: "When the AI agent decides to use it",
  recurring: "On a schedule",
  one_time: "Once, at a set time",
  webhook_manual: "When a teammate or another system runs it",
  webhook: "When another system calls it",
};

interface TriggerTextProps {
  trigger: WorkflowPlan["trigger"];
  isCatalogueLoaded: boolean;
}

/**
 * Picks the most specific wording it has: the agent's name, then the catalogue item's name, then
 * the ticket or chat scope, and last the trigger type. The order matters, because a trigger can
 * match several of these at once.
 */
function TriggerText({ trigger, isCatalogueLoaded }: TriggerTextProps) {
  const { type, execution_scope, ai_agent_id = "", item_key = "" } = trigger;
  // An absent key has become an empty string by now, and the query stays disabled for it. It also
  // waits for the catalogue.
  const { data: item } = catalogueItemQuery.useQuery(item_key, { enabled: isCatalogueLoaded && item_key !== "" });
  const isOfAgent = type === WorkflowTriggerType.AiAgent && ai_agent_id !== "";
  const { data: agent } = aiAgentQuery.useQuery(ai_agent_id, { enabled: isOfAgent });
  if (isOfAgent && agent) return `When ${agent.name} decides to use it`;
  if (item) return item.customization.displayName;
  if (execution_scope === WorkflowExecutionScope.ForSelectedTicket) return "When a teammate runs it on a ticket";
  if (execution_scope === WorkflowExecutionScope.ForSelectedChat) return "When a teammate runs it in a chat";
  // Reached while names are still loading too: an agent trigger without a loaded agent, item or
  // matching scope reads "When the AI agent decides to use it".
  return TRIGGERS[type];
}

function Step({ task, isCatalogueLoaded }: { task: WorkflowTask; isCatalogueLoaded: boolean }) {
  const { data: item } = catalogueItemQuery.useQuery(task.name, { enabled: isCatalogueLoaded });
  const provider = item?.customization.provider;
  // Stays undefined until the catalogue item is known. The step then shows the tools icon and
  // `task.name`, and leaves out its second line.
  const look = provider && getWorkflowAppLook(provider);
  const message = task.inputParameters?.params?.message;
  // Before the provider is known this picks the chat variant, but nothing renders it, since the
  // second line needs `look`. The two variants call different hooks, so they are separate
  // components rather than one with a condition.
  const Settings = provider === WorkflowApp.Fernholt ? TicketStepSettings : ChatStepSettings;
  return (
    <button
      type="button"
      className={styles.step}
      onClick={() => useSkillBuilderStore.getState().openModal("edit_step")}
    >
      <span className={styles.step__icon} style={look && { background: cssVar(look.background) }}>
        <Icon source={look?.icon ?? Tools} />
      </span>
      <span className={styles.step__text}>
        <Text as="div" semiBold>
          {item?.customization.displayName ?? task.name}
        </Text>
        {look && (
          <Text as="div" size="sm" customColor={cssVar(DesignToken.ContentBasicSecondary)}>
            {typeof message === "string" ? (
              message
            ) : (
              <ContentBoundary fallback={look.label}>
                <Settings task={task} appName={look.label} />
              </ContentBoundary>
            )}
          </Text>
        )}
      </span>
    </button>
  );
}

/** The workflow as the builder has planned it so far. Its steps can be edited in the workflow creator. */
export function PreviewPane() {
  // The hooks run before the early return so that their order stays the same when a plan arrives.
  // With no plan the catalogue query is disabled.
  const plan = useSkillBuilderStore((state) => state.workflowPlan);
  const { isSuccess } = catalogueQuery.useQuery({ includeHidden: true }, { enabled: plan !== null });
  if (!plan) return null;
  return (
    <section aria-label="Preview" className={styles.preview}>
      <Heading as="h2" size="sm" className={styles.preview__name}>
        {plan.name}
      </Heading>
      <div className={styles.trigger}>
        <Icon source={Automation} color={DesignToken.ContentBasicPurple} />
        <Text semiBold>
          <TriggerText trigger={plan.trigger} isCatalogueLoaded={isSuccess} />
        </Text>
      </div>
      {plan.definition.tasks.map((task) => (
        <Fragment key={task.taskReferenceName}>
          <span aria-hidden className={styles.line} />
          <Step task={task} isCatalogueLoaded={isSuccess} />
        </Fragment>
      ))}
    </section>
  );
}
