import { FeatureFlag, featureQuery } from "@/services/flags/features.list";

/** Whether a click on a suggested opportunity narrows the list at once, instead of only showing its figures. */
export const useOpportunitiesShortenedPath = (): boolean =>
  featureQuery.useQuery(FeatureFlag.OpportunitiesShortenedPath).data ?? false;
