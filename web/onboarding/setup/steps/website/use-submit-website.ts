import { useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { sleep } from "@/foundation/async/promise-utils";
import { logError } from "@/foundation/observability/log-error";
import { track } from "@/services/analytics/analytics.instance";
import { ensureWebsiteHasHttps } from "@/services/websites/ensure-website-has-https";
import { useCompleteStep } from "../../flow/use-complete-step";
import { useWidgetPreviewConfig } from "../../preview/WidgetPreviewConfigProvider";
import { useWebsiteSetup } from "./use-website-setup";

/** How long each line of the progress is shown, however quick the work is. */
const LINE_INTERVAL = 600;

/** Waits for the work, and for at least one interval. */
async function pace<Result>(work: Promise<Result>): Promise<Result> {
  const pause = sleep(LINE_INTERVAL);
  try {
    return await work;
  } finally {
    await pause;
  }
}

interface WebsiteSubmission {
  /** The website that the organization had before. */
  savedWebsite: string;
  lineCount: number;
  /** The owner came for one skill, whose preview keeps its own look. */
  hasHandoffSkill: boolean;
}

/** Sets up a website while the lines of progress advance. Whatever fails, the owner goes on to the next step. */
export function useSubmitWebsite({ savedWebsite, lineCount, hasHandoffSkill }: WebsiteSubmission) {
  const [doneCount, setDoneCount] = useState<number>();
  const { setConfig } = useWidgetPreviewConfig();
  const { saveWebsite, requestDemo, learnWebsite, recommendProducts } = useWebsiteSetup();
  const { completeStep, isCompleting } = useCompleteStep();

  async function save(address: string): Promise<void> {
    const look = await saveWebsite(address);
    track().setupFlowWebsiteStepCompleted({
      is_skipped: false,
      is_website_modified: address !== ensureWebsiteHasHttps(savedWebsite),
      is_website_recognized: savedWebsite !== "",
    });
    void learnWebsite(address);
    if (look && !hasHandoffSkill) setConfig({ themeVariant: look.variant, primaryColor: look.primary_color });
  }

  async function submitWebsite(website: string): Promise<void> {
    const address = ensureWebsiteHasHttps(website);
    let isSaved = true;
    void requestDemo(address);
    setDoneCount(0);
    try {
      await pace(save(address));
    } catch (error) {
      logError("Error updating website:", error);
      isSaved = false;
    }
    for (let done = 1; done < lineCount; done += 1) {
      setDoneCount(done);
      await sleep(LINE_INTERVAL);
    }
    setDoneCount(lineCount);
    await sleep(LINE_INTERVAL / 2);
    if (!isSaved) showToast({ kind: "error", content: "Couldn't save your website. Add it later in Company details." });
    completeStep();
    if (isSaved && !hasHandoffSkill) void recommendProducts(address);
  }

  return { submitWebsite, doneCount, completeStep, isCompleting };
}
