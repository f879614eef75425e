import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { Warning } from "@/icons/lib/Warning";
import { isSourceLearning, type KnowledgeSourceStatus } from "@/services/knowledge/knowledge.types";
import { getKnowledgeSourceState, type KnowledgeSourceState } from "@/services/knowledge/knowledge-hub";
import styles from "./SourceNameCell.module.css";
import { SOURCE_TYPE_TEXTS, type SourceTypeTab } from "./source-types";

const STATE_ICONS = { "failed-to-create": AlertCircle, "failed-to-update": Warning };

/** The source's name, or what is wrong or going on with it. */
function getTitle(
  name: string,
  noun: string,
  state: KnowledgeSourceState | undefined,
  isLearning: boolean,
  isNew: boolean,
) {
  if (state) return state === "failed-to-create" ? `Couldn't add ${noun}` : `Couldn't update ${noun}`;
  if (isLearning) return isNew ? `Adding ${noun}` : `Updating ${noun}`;
  return name;
}

interface SourceNameCellProps {
  type: SourceTypeTab;
  name: string;
  status: KnowledgeSourceStatus;
  /** When agents last learned it. */
  learnedDate: string | null;
  /** It is learned for the first time. */
  isNew?: boolean;
  icon: ReactNode;
  /** The second line; by default the name, where the first line doesn't show it. */
  detail?: string;
  /** Behind the first line. */
  hint?: string;
}

/** The name of a source in a table, with its state. */
export function SourceNameCell({
  type,
  name,
  status,
  learnedDate,
  isNew = learnedDate === null,
  icon,
  detail,
  hint,
}: SourceNameCellProps) {
  const state = getKnowledgeSourceState(status, learnedDate);
  const isLearning = isSourceLearning(status);
  const title = getTitle(name, SOURCE_TYPE_TEXTS[type].noun, state, isLearning, isNew);
  const secondLine = detail ?? (state || isLearning ? name : undefined);
  return (
    <div className={styles.cell}>
      {state && <Icon source={STATE_ICONS[state]} size="large" className={styles[`cell--${state}`]} />}
      {!state && (isLearning ? <Loader size="sm" className={styles.cell__loader} aria-hidden /> : icon)}
      <div className={styles.cell__texts}>
        <div className={styles.cell__title}>
          <Text as="div" bold className={classNames(styles.cell__line, state && styles[`cell--${state}`])}>
            {title}
          </Text>
          {hint && <Text className={styles.cell__hint}>{hint}</Text>}
        </div>
        {secondLine && (
          <Text as="div" size="sm" className={classNames(styles.cell__line, styles.cell__detail)}>
            {secondLine}
          </Text>
        )}
      </div>
    </div>
  );
}
