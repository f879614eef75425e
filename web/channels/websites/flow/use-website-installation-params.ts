import { useSuspenseQueries } from "@tanstack/react-query";
import { useSearchParams } from "react-router";
import { useSuspenseWebsite, websiteQuery } from "@/services/websites/website.get";
import type { Website } from "@/services/websites/websites.types";
import { getRecommendedMethod, InstallationMethod } from "../installation-methods";

/** What the URL says about the installation, with the website that it names. Suspends until that is there. */
export function useWebsiteInstallationParams() {
  const [params] = useSearchParams();
  const websiteUuid = params.get("uuid") ?? "";
  const [query] = useSuspenseQueries({ queries: (websiteUuid ? [websiteUuid] : []).map((uuid) => websiteQuery(uuid)) });
  const website = query?.data;
  return {
    domain: website?.hostname ?? "",
    redirectUrl: params.get("redirectUrl"),
    websiteUuid,
    initialWidgetStatus: website?.status,
    isAddingNewWebsite: website !== undefined && params.get("isNew") === "true",
    hasRequiredParams: Boolean(website?.hostname),
    recommendedMethod: website ? getRecommendedMethod(website.technologies) : InstallationMethod.MANUAL,
    technologies: website?.technologies ?? [],
    error: website ? params.get("error") : null,
    widgetInstallation: website?.widget_installation ?? null,
  };
}

/** The website of a step. The steps' layout has made sure that the URL names one. */
export function useFlowWebsite(): Website {
  const [params] = useSearchParams();
  return useSuspenseWebsite(params.get("uuid") ?? "").data;
}
