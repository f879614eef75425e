/*
 * Builds the sentence that tells how qualification fields are filled: by an AI agent, by forms or
 * by hand. The agent and form parts each load their own data and fall back to a plain link until
 * it is known. After that the agent part may turn into a warning, and the forms part gets a
 * tooltip listing the forms in use.
 */
import { uniqBy } from "es-toolkit";
import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { RouteLink } from "@/design-system/link/RouteLink";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { useCachedEntities } from "@/foundation/query/hooks";
import { Warning } from "@/icons/lib/Warning";
import { CustomFormsLink } from "@/routing/settings/CustomFormsLink";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { useCustomFormsUsageIndex } from "@/services/customer-data/fields/use-forms-usage";
import styles from "./Qualification.module.css";

/**
 * Puts a tooltip on inline text. Spans are used throughout so that the term stays within its
 * sentence, and the text has to be focusable for keyboard users to reach the explanation.
 */
function Explained({ explanation, children }: { explanation: ReactNode; children: ReactNode }) {
  const trigger = (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the focus shows the tooltip.
    <span tabIndex={0} className={styles.term}>
      {children}
    </span>
  );
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      triggerAs="span"
      triggerClassName={styles.term__trigger}
      triggerRenderer={trigger}
    >
      {explanation}
    </Tooltip>
  );
}

function AiAgentPart() {
  const { data: ids } = aiAgentsQuery.useQuery();
  const agents = useCachedEntities<AiAgent>(ids, aiAgentsKeys.getAgent);
  const link = <RouteLink to={getAiAgentPaths().section}>AI Agent</RouteLink>;
  // Without ids the list isn't known yet, so no warning is given. A loaded but empty list does
  // lead to the warning, because `some` is false for it.
  if (!ids || agents.some(({ enabled }) => enabled)) return link;
  return (
    <Explained explanation={<>Setup {link} first</>}>
      <Icon source={Warning} size="xsmall" color={DesignToken.ContentBasicWarning} />
      AI Agent
    </Explained>
  );
}

function FormsPart({ fields }: { fields: { id: string }[] }) {
  const getUsage = useCustomFormsUsageIndex();
  const link = <CustomFormsLink>forms</CustomFormsLink>;
  // Tested before the forms are gathered, so the tooltip doesn't claim that there are none while
  // their usage is still unresolved.
  if (getUsage({ id: "" }).isUnresolved) return link;
  // One form can collect several fields. If one field is in forms 1 and 2 and another in 2 and 3,
  // the list holds 1, 2 and 3, which also keeps the React keys unique.
  const forms = uniqBy(
    fields.flatMap((field) => getUsage(field).forms),
    ({ id }) => id,
  );
  const list = (
    <>
      Forms collecting these fields:
      <ul className={styles.forms}>
        {forms.map(({ id, name }) => (
          <li key={id}>
            <CustomFormsLink formId={id}>{name}</CustomFormsLink>
          </li>
        ))}
      </ul>
    </>
  );
  // Also the text for an empty `fields`, which yields no forms.
  const noForms = "You don’t collect qualification data with forms yet. Create a custom form to start collecting.";
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      triggerAs="span"
      triggerClassName={styles.term__trigger}
      triggerRenderer={link}
    >
      {forms.length > 0 ? list : noForms}
    </Tooltip>
  );
}

/** The ways in which the qualification fields get their values. */
export function QualificationCollectionGuidance({ fields }: { fields: { id: string }[] }) {
  return (
    <Text as="div" size="sm" className={styles.guidance}>
      Collecting with <AiAgentPart />, <FormsPart fields={fields} />, or manually while chatting.
    </Text>
  );
}
