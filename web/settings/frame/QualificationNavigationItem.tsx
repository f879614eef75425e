/*
 * Adds a "New" tag to the qualification entry while `useFeaturePromoWindow` reports that the
 * feature's promotion is running; otherwise it is a plain settings link.
 */
import { Tag } from "@/design-system/tag/Tag";
import { FeatureReleaseDates } from "@/services/onboarding/feature-release-dates";
import { useFeaturePromoWindow } from "@/services/onboarding/use-feature-promo-window";
import { SettingsLink, type SettingsLinkProps } from "./SettingsLink";

export function QualificationNavigationItem(props: SettingsLinkProps) {
  const isNew = useFeaturePromoWindow(FeatureReleaseDates.QualificationDetails);
  return <SettingsLink {...props} rightNode={isNew ? <Tag kind="info" size="sm" value="New" /> : undefined} />;
}
