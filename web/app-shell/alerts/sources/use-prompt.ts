import type { ReactNode } from "react";
import { useRouter } from "@/routing/use-router";
import type { DismissibleAlert } from "@/stores/dismissible-alerts";
import type { GlobalAlert } from "../global-alert";
import { reportAlertAction } from "../report-alert-action";

interface Prompt {
  id: string;
  kind?: GlobalAlert["kind"];
  content: ReactNode;
  isDue: boolean;
  dismissal: DismissibleAlert;
  /** Without one, nothing is reported. */
  analyticsName?: string;
  /** `page` is the page that the action leads to; `to` adds a query to it. */
  action?: { label: string; page: string; to?: string } | false;
}

/** Returns a function that builds a prompt whose action opens a page, and which stays away once closed. */
export function usePromptBuilder() {
  const router = useRouter();
  return ({ id, kind = "warning", content, isDue, dismissal, analyticsName, action }: Prompt): GlobalAlert => {
    const report = (setupAction: string) => analyticsName && reportAlertAction(analyticsName, setupAction);
    return {
      id,
      kind,
      content,
      isVisible: isDue && !dismissal.isDismissed,
      closeButton: {
        onClick() {
          report("closed");
          dismissal.dismiss();
        },
      },
      primaryCta: action
        ? {
            label: action.label,
            page: action.page,
            onClick() {
              report("CTA_clicked");
              void router.navigate(action.to ?? action.page);
            },
          }
        : undefined,
    };
  };
}
