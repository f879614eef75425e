/*
 * Shows the progress of the website's setup as an ordered list in which one number decides the
 * state of each line. Lines before `doneCount` are checked, the line at it is running, and those
 * after it are waiting.
 */
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import { TextShimmer } from "@/design-system/text-shimmer/TextShimmer";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { Circle } from "@/icons/lib/Circle";
import styles from "./WebsiteProgress.module.css";

interface WebsiteProgressProps {
  /**
   * The text also serves as the React key, so no two lines may be the same.
   */
  lines: readonly string[];
  /** The number of lines that are done; undefined before the work has begun. */
  doneCount?: number;
}

export function WebsiteProgress({ lines, doneCount }: WebsiteProgressProps) {
  return (
    <ol className={styles.lines} aria-label="Progress">
      {lines.map((line, at) => {
        if (at === doneCount)
          return (
            <li key={line} className={styles.line} aria-current="step">
              <span className={styles.mark}>
                <Loader size="sm" aria-hidden />
              </span>
              <Text as="span">
                <TextShimmer as="span">{line}</TextShimmer>
              </Text>
            </li>
          );
        const isDone = doneCount !== undefined && at < doneCount;
        return (
          <li key={line} className={classNames(styles.line, isDone && styles.done)}>
            <Icon
              source={isDone ? CheckCircleFilled : Circle}
              className={styles.mark}
              color={isDone ? DesignToken.ContentBasicPositive : DesignToken.ContentBasicDisabled}
            />
            <Text as="span">{line}</Text>
          </li>
        );
      })}
    </ol>
  );
}
