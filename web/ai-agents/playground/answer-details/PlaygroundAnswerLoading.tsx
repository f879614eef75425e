/*
 * Shows a placeholder until the explanation is there: a titled loader for each section, under the
 * same headings as the finished view. The labels follow the stage, first reading the question and
 * then replying, and can change with or without animation. The status role lets screen readers
 * announce the change.
 */
import { Heading } from "@/design-system/heading/Heading";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import { ChangingText } from "../ChangingText";
import styles from "./AnswerDetails.module.css";

/** One for each part of the explanation. */
const SECTIONS = [
  { title: "Sources", questionLabel: "Looking for sources…", replyLabel: "Collecting the sources…" },
  { title: "Reasoning", questionLabel: "Reading the question…", replyLabel: "Explaining the answer…" },
];

interface PlaygroundAnswerLoadingProps {
  /** The agent has begun to answer. */
  isReplying: boolean;
  isAnimated: boolean;
}

export const PlaygroundAnswerLoading = ({ isReplying, isAnimated }: PlaygroundAnswerLoadingProps) => (
  <div role="status" aria-label="Loading answer details" className={styles.explanation}>
    {SECTIONS.map(({ title, questionLabel, replyLabel }) => {
      // Both stages share the loader. Sources first reads “Looking for sources…”, and “Collecting
      // the sources…” once isReplying is true.
      const label = isReplying ? replyLabel : questionLabel;
      return (
        <div key={title} className={styles.section}>
          <Heading as="h3" size="2xs">
            {title}
          </Heading>
          <div className={styles.loading}>
            <Loader size="sm" />
            <Text as="div" size="sm">
              {isAnimated ? <ChangingText text={label} /> : label}
            </Text>
          </div>
        </div>
      );
    })}
  </div>
);
