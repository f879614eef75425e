/*
 * Shows a request at a glance, with no way to edit it: its method and address, and below them a
 * line that counts the parameters and headers and mentions a body. The line is worked out from the
 * draft at each render and left out when it would be empty. A badge on the icon tells a saved
 * request from one that the user passed over.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Pill } from "@/design-system/pill/Pill";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { countOf } from "@/foundation/format/numbers";
import { cssVar } from "@/foundation/react/css-var";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { Webhook } from "@/icons/lib/Webhook";
import styles from "./http-task.module.css";
import { type HttpTaskDraft, hasBody } from "./http-task-draft";
import { isBlankRow } from "./key-value-rows";

/**
 * Returns a list, so that a zero spreads to nothing and leaves no stray comma in the joined text.
 */
const count = (number: number, noun: string): string[] => (number === 0 ? [] : [countOf(number, noun)]);

/** Says what else the request has, such as "2 parameters, 1 header, body". */
function summarize(draft: HttpTaskDraft): string {
  const { params, headers, body } = draft;
  // Two filled parameters, a blank one and a GET with leftover body text give "2 parameters":
  // blank rows don't count, and a GET sends no body.
  return [
    ...count(params.filter((row) => !isBlankRow(row)).length, "parameter"),
    ...count(headers.filter((row) => !isBlankRow(row)).length, "header"),
    ...(hasBody(draft) && body.trim() ? ["body"] : []),
  ].join(", ");
}

interface SavedHttpTaskCardProps {
  draft: HttpTaskDraft;
  /** Without it, the user went on before the request was saved. */
  isSaved?: boolean;
}

export function SavedHttpTaskCard({ draft, isSaved = true }: SavedHttpTaskCardProps) {
  // baseUrl holds no query, so the parameters appear on the card only through this count.
  const summary = summarize(draft);
  return (
    <div className={styles.saved}>
      <span className={styles.saved__tile}>
        <Icon source={Webhook} size="large" color={DesignToken.ContentBasicPurple} />
        {isSaved && (
          <Icon
            source={CheckCircleFilled}
            size="small"
            color={DesignToken.ContentBasicPositive}
            aria-label="HTTP task saved"
            className={styles.saved__badge}
          />
        )}
      </span>
      <div className={styles.saved__text}>
        <div className={styles.saved__request}>
          <Pill size="sm" value={draft.method} />
          <Text size="sm" semiBold className={styles.saved__address}>
            {draft.baseUrl}
          </Text>
        </div>
        {summary && (
          <Text as="div" size="sm" customColor={cssVar(DesignToken.ContentBasicSecondary)}>
            {summary}
          </Text>
        )}
      </div>
    </div>
  );
}
