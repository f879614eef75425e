import { maxBy } from "es-toolkit";
import { useMockStatus, useMocks } from "@/services/websites/demo/mocks";
import type { WebsiteDemoMock } from "@/services/websites/demo/mocks.types";

export const toShownHost = (website: string): string => website.replace(/^https?:\/\//i, "").replace(/\/$/, "");

const isInPreparation = (status: string | undefined) => status === "queued" || status === "running";

interface WebsitePreview {
  isLoading: boolean;
  isReady: boolean;
  previewUrl?: string;
}

/** The newest demo counts. Its own status is newer than its entry in the list. */
export function resolveWebsitePreview(demo?: WebsiteDemoMock, status?: WebsiteDemoMock): WebsitePreview {
  if (demo?.status === "succeeded") return { isLoading: false, isReady: true, previewUrl: demo.mockUrl };
  if (!demo || !isInPreparation(demo.status)) return { isLoading: false, isReady: false };
  const hasFailed = Boolean(demo.error || status?.error);
  return {
    isLoading: !hasFailed && (!status || isInPreparation(status.status)),
    isReady: status?.status === "succeeded",
    previewUrl: status?.mockUrl,
  };
}

/** The copy of the business's website with the widget on it, which the set-up had made. */
export function useWebsitePreview(): WebsitePreview {
  const { data: demos = [] } = useMocks();
  const demo = maxBy(demos, ({ createdAt }) => Date.parse(createdAt));
  const { data: status } = useMockStatus(demo && isInPreparation(demo.status) ? demo.slug : "");
  return resolveWebsitePreview(demo, status);
}
