import { FeatureFlag, featureQuery } from "../../flags/features.list";
import { definitionUsesProperty } from "../segments/segment-tree";
import { findQualifiedLeadSegment, segmentDefinitionsQuery } from "../segments/segments.list";

/** The flag that splits fields into two categories, with the segments that decide the split. */
export function useQualificationQueries(options?: { staleTime?: number }) {
  const flag = featureQuery.useQuery(FeatureFlag.CustomerAdditionalFields);
  const isFlagOn = flag.data === true;
  return { flag, isFlagOn, segments: segmentDefinitionsQuery.useQuery({ ...options, enabled: isFlagOn }) };
}

/** Which fields qualify a lead. `qualification-membership.ts` changes that. */
export function usePropertyQualification() {
  const { isFlagOn, segments } = useQualificationQueries();
  const isAvailable = isFlagOn && segments.data !== undefined;
  const segment = isFlagOn ? findQualifiedLeadSegment(segments.data) : undefined;
  return {
    isFlagOn,
    isAvailable,
    isReady: !isFlagOn || isAvailable,
    segment,
    isInQualification: (id: string): boolean => segment !== undefined && definitionUsesProperty(segment.definition, id),
  };
}

export const useIsQualificationSettingsEnabled = (): boolean =>
  featureQuery.useQuery(FeatureFlag.QualificationSettings).data === true;

/** Every workspace has the lead segment, so a second one means that qualification is set up. */
export function useQualifiedLeadsStatus(): { isConfigured: boolean; isPending: boolean } {
  const { data, isPending } = segmentDefinitionsQuery.useQuery();
  return { isConfigured: data ? data.length > 1 : !isPending, isPending };
}
