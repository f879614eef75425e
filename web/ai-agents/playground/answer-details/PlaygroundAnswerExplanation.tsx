/*
 * Shows the sources and the reasoning behind one answer, or the state that takes their place. The
 * hook supplies the data with its flags, and the checks run in a fixed order: loading, failure,
 * nothing to show, and then the two sections. Choosing a source for a preview is passed up to the
 * parent, which does the opening.
 */
import { useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { classNames } from "@/design-system/class-names";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import type { PlaygroundAnswer } from "@/stores/automations";
import styles from "./AnswerDetails.module.css";
import { PlaygroundAnswerLoading } from "./PlaygroundAnswerLoading";
import { type OpenSourcePreview, PlaygroundAnswerSourceItem } from "./PlaygroundAnswerSourceItem";
import { useAnswerExplanation } from "./use-answer-explanation";

interface PlaygroundAnswerExplanationProps {
  agentId: string;
  answer: PlaygroundAnswer;
  onSourcePreview: OpenSourcePreview;
}

/** The sources that an answer was taken from, and what the agent did to find it. */
export function PlaygroundAnswerExplanation({ agentId, answer, onSourcePreview }: PlaygroundAnswerExplanationProps) {
  const { data, isLoading, isWaitingForData, hasFailed, retry } = useAnswerExplanation(agentId, answer);
  // Keeps the value from the first render. It is true when the explanation had to load after
  // mounting, and false when the data was already there, so only the first case gets the revealed
  // class. Reading isLoading below would not work, as it is false by the time the sections render.
  const [isRevealed] = useState(isLoading);

  // Data can already be present here: an explanation that isn't final stays hidden while it is
  // polled. The answer itself exists, hence the labels for replying.
  if (isLoading || isWaitingForData) return <PlaygroundAnswerLoading isReplying isAnimated={false} />;
  // Checked before the data is read, because data can still hold an unfinished explanation when
  // the polling has run out. The error wins over showing a part of it.
  if (hasFailed)
    return (
      <Alert kind="error" variant="inline" primaryButton={{ children: "Try again", onClick: retry }}>
        Couldn’t load answer details.
      </Alert>
    );
  // The defaults cover data that is undefined as well as a list that is left out of it.
  const { sources = [], reasoning = [] } = data ?? {};
  // Needs both lists to be empty. With 0 sources and 2 steps, the sections appear with a sentence
  // in place of the source list, and the second heading is plain “Reasoning”. With 2 sources and 0
  // steps, the reasoning section is left out.
  if (sources.length === 0 && reasoning.length === 0)
    return <EmptyState title="No reasoning to show" description="The AI Agent answered this question directly." />;
  return (
    <div className={classNames(styles.explanation, isRevealed && styles["explanation--revealed"])}>
      <section aria-label="Sources" className={styles.section}>
        <Heading as="h3" size="2xs">
          Sources
        </Heading>
        {sources.length > 0 ? (
          <ul className={styles.sources}>
            {sources.map((source) => (
              <li key={source.id}>
                <PlaygroundAnswerSourceItem source={source} onPreview={onSourcePreview} />
              </li>
            ))}
          </ul>
        ) : (
          <Text as="p" size="sm" className={styles.text}>
            AI Agent didn't use any sources.
          </Text>
        )}
      </section>
      {reasoning.length > 0 && (
        <section aria-label="Reasoning" className={styles.section}>
          <Heading as="h3" size="2xs">
            Reasoning{sources.length > 0 && ` from ${countOf(sources.length, "source")}`}
          </Heading>
          <ol className={styles.steps}>
            {reasoning.map(({ title, items }) => (
              <li key={title}>
                <Text as="div" size="sm" semiBold>
                  {title}
                </Text>
                {items.map((item) => (
                  <Text key={item} as="p" size="sm" className={styles.text}>
                    {item}
                  </Text>
                ))}
              </li>
            ))}
          </ol>
        </section>
      )}
    </div>
  );
}
