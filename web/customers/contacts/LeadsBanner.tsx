/*
 * Tells how many leads are not yet qualified, as the difference between the sizes of two segments,
 * and leads to the form for a qualification field. LeadsBanner checks the permission and the
 * existing fields first and mounts UnqualifiedLeads only if both call for it. The two counts are
 * therefore not requested for agents who wouldn't see the banner.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ProgressCircle } from "@/design-system/progress-circle/ProgressCircle";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { ADD_QUALIFICATION_FIELD_PATH } from "@/foundation/paths/add-customer-field-navigation";
import { AppPaths } from "@/foundation/paths/location-paths";
import { TargetArrow } from "@/icons/lib/TargetArrow";
import { track } from "@/services/analytics/analytics.instance";
import { useMergedCustomerCount } from "@/services/customer-data/merged-customers.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { getContactSegmentFilters, useContactSegments } from "../segments/contact-segments";
import { ContactSegmentId } from "../segments/customer-segment";
import styles from "./Contacts.module.css";
import { useQualificationFieldsStatus } from "./use-qualification-fields-status";

/** 0 for a segment that doesn't exist; undefined while the count loads or has failed. */
function useSegmentCount(segmentId: ContactSegmentId): number | undefined {
  const segment = useContactSegments().segments.find(({ id }) => id === segmentId);
  const filters = segment && getContactSegmentFilters(segment);
  // Hooks can't be skipped, so a segment without filters disables the request here, and the early
  // return has to wait until after it.
  const { data, isError } = useMergedCustomerCount({ filters }, { enabled: filters !== undefined });
  // With 12 leads and no qualified segment, this 0 lets the banner report 12 leads; undefined
  // would hide it.
  if (!filters) return 0;
  // An error outweighs a count that may be left from an earlier request.
  return isError ? undefined : data?.count;
}

function UnqualifiedLeads() {
  const navigate = useNavigate();
  const leads = useSegmentCount(ContactSegmentId.Leads);
  const qualified = useSegmentCount(ContactSegmentId.QualifiedLeads);
  // The counts come from separate requests and can disagree for a moment, so a zero or negative
  // difference shows nothing. This also rules out 0 leads, by which the progress below would be
  // divided. With 40 leads and 10 qualified, 30 are waiting and the circle stands at 25.
  if (leads === undefined || qualified === undefined || leads <= qualified) return null;
  const unqualified = leads - qualified;

  function addField() {
    track().addQualificationFieldClicked({ click_source: "leads_banner_cta", location: "contacts_list" });
    // The router state carries the way back to the leads list, which the path itself doesn't hold.
    void navigate(ADD_QUALIFICATION_FIELD_PATH, { state: { returnTo: AppPaths.customers.contactsLeads } });
  }
  return (
    <section className={styles.banner} aria-label="Lead qualification">
      <div className={styles.banner__progress} aria-hidden="true">
        <ProgressCircle status="success" progressValue={(qualified / leads) * 100} />
        <Icon source={TargetArrow} size="small" />
      </div>
      <div className={styles.banner__text}>
        <Text as="div" bold>
          {countOf(unqualified, "lead is", "leads are")} waiting to be qualified
        </Text>
        <Text as="div" size="sm" className={styles.banner__description}>
          Add a <b>qualification field</b>, and leads who have it filled in will appear in <b>Qualified leads</b>.
        </Text>
      </div>
      <Button kind="secondary" size="sm" onClick={addField}>
        Add qualification field
      </Button>
    </section>
  );
}

/** Asks an administrator for qualification fields while there are leads and no such field. */
export function LeadsBanner() {
  const fields = useQualificationFieldsStatus();
  const { hasPermission } = usePermissionState(Permission.ManageCustomerFields);
  // `hasFields` counts only once the status is "ready"; before that, or without the permission,
  // nothing is mounted and nothing is counted.
  return hasPermission && fields.status === "ready" && !fields.hasFields && <UnqualifiedLeads />;
}
