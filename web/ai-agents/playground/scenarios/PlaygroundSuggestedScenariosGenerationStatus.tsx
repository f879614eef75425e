/*
 * Tells how far the questions are, with an icon or loader, a title and a hint about the wait. It
 * serves two places: inside the skeleton during the first generation, and below the list during a
 * refresh.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { countOf } from "@/foundation/format/numbers";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { ChangingText } from "../ChangingText";
import styles from "./PlaygroundScenarios.module.css";
import type { SuggestedQuestionsProgress } from "./use-suggested-questions-progress";

interface GenerationStatusProps {
  progress: SuggestedQuestionsProgress;
  questionsCount: number;
}

/**
 * The last line is meant for "ready" alone. The callers keep "hidden" and "revealed" out, since
 * the type would let them through to that text.
 */
function getTitle(progress: SuggestedQuestionsProgress, count: number): string {
  if (progress.status === "refreshing") return "Updating suggested questions…";
  if (progress.status === "generating") return progress.title;
  return `${countOf(count, "question")} ready to test`;
}

export function PlaygroundSuggestedScenariosGenerationStatus({ progress, questionsCount }: GenerationStatusProps) {
  const isReady = progress.status === "ready";
  const isRefreshing = progress.status === "refreshing";
  // Only a refresh needs a status role of its own, as the skeleton around the other states already
  // has one. Once ready, the hint turns invisible but keeps its space, so the block doesn't change
  // height, and aria-hidden matches that for screen readers.
  return (
    <div role={isRefreshing ? "status" : undefined} className={styles.generation}>
      {isReady ? (
        <Icon source={CheckCircle} size={20} color={DesignToken.ContentBasicPositive} />
      ) : (
        <Loader size="sm" />
      )}
      <Text as="div" size="sm" semiBold>
        <ChangingText text={getTitle(progress, questionsCount)} />
      </Text>
      {!isRefreshing && (
        <Text
          as="div"
          size="xs"
          aria-hidden={isReady}
          className={styles.generation__hint}
          style={{ visibility: isReady ? "hidden" : undefined }}
        >
          The first generation can take up to 30 seconds.
        </Text>
      )}
    </div>
  );
}
