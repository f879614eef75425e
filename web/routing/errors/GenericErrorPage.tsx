/*
 * Explains a failed request in words that suit its error type, and offers a reload and the support
 * chat. The type only selects the texts and whether the page is to be forgotten; the layout and
 * the actions stay the same.
 */
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { queryClient } from "@/foundation/query/query-client.instance";
import { reloadPage } from "@/foundation/stale-build/page-server";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { useForgetPage } from "../sections/use-track-section-navigation";
import { ChatWithUsButton } from "./ChatWithUsButton";
import styles from "./GenericErrorPage.module.css";
import { useErrorRecovery } from "./use-error-recovery";

const DEFAULT_TEXT = {
  title: "This view didn’t load right",
  description: "Try reloading. If it doesn’t help, chat with us.",
};

/**
 * The keys are values of `errorType`. A type without an entry gets the default text, though the
 * `Record` type doesn't warn that a lookup can come back undefined.
 */
const TEXTS: Record<string, typeof DEFAULT_TEXT> = {
  validation: {
    title: "This view didn’t load right",
    description: "There was a problem with the data you provided. Please check and try again.",
  },
  request_timeout: {
    title: "Ruxo isn't responding",
    description: "Please try reloading the page. If you still need help, please chat with us.",
  },
  authentication: {
    title: "This view didn’t load right",
    description: "You are not authorized to view this page. Please log in and try again.",
  },
  not_found: {
    title: "This view doesn't exist",
    description: "The view you're trying to open might have been removed, or the link is incorrect.",
  },
};

interface GenericErrorPageProps {
  /** The service error that the screen met. */
  error?: { errorType: string };
  /**
   * Selects the style with borders in place of the plain page style.
   */
  sideBorders?: boolean;
}

/** Shown instead of a screen whose request was rejected or failed. */
export function GenericErrorPage({ error, sideBorders = false }: GenericErrorPageProps) {
  useErrorRecovery(error);
  useForgetPage(error?.errorType === "not_found");
  // Both a missing error and an unlisted type end in undefined here, and the default text takes
  // over.
  const { title, description } = (error && TEXTS[error.errorType]) ?? DEFAULT_TEXT;

  async function reload(): Promise<void> {
    // Marks all cached queries as stale and waits until the active ones have been fetched again.
    // By default a failed fetch doesn't reject this promise, so the page still reloads after it.
    await queryClient().invalidateQueries();
    await reloadPage();
  }

  return (
    <div data-error-page className={sideBorders ? styles["with-side-borders"] : styles.page}>
      <EmptyState
        centered
        icon={<Icon source={AlertCircle} data-testid="error-icon" />}
        title={title}
        description={description}
        actions={
          <>
            <Button kind="primary" onClick={reload}>
              Reload
            </Button>
            <ChatWithUsButton />
          </>
        }
      />
    </div>
  );
}
