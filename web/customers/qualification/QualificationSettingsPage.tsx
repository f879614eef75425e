/*
 * Lays out the qualification settings in two parts: a funnel that receives the report request, and
 * a picture of a customer card beside it. The card reads its fields through
 * `useQualifiedLeadFields`, the hook that the definition editor also uses, so it shows the fields
 * of the current rule and not a fixed sample. The card is for looking at only: it is marked as one
 * image and its miniature is `inert`.
 */
import { categoryLabels } from "@/customer-details/fields/definition/customer-field-texts";
import {
  DetailsMiniature,
  MiniatureRow,
  SAMPLE_CUSTOMER_NAME,
} from "@/customer-details/fields/definition/DetailsMiniature";
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import { Page } from "@/design-system/page/Page";
import { Tag } from "@/design-system/tag/Tag";
import type { DashboardRequest } from "@/services/reports/reports.types";
import styles from "./Qualification.module.css";
import { QualificationFunnel } from "./QualificationFunnel";
import { useQualifiedLeadFields } from "./QualifiedLeadDefinition";

const CUSTOMER = { name: SAMPLE_CUSTOMER_NAME, statusLine: "Last seen 1 hour ago", isOnline: false };
/**
 * These cards stay closed, so a label is all they need. The last label is compared with `at(-1)`
 * to leave out the divider at the bottom.
 */
const FOLDED_CARDS = [categoryLabels.context, "Recent conversations", "Tickets", "Visit info"];

function ExampleCustomerCard() {
  const { fields } = useQualifiedLeadFields();
  // `fields` is empty before the data has loaded and when no listed field is in the rule. A list
  // of one blank name then keeps a row in the open card, which would otherwise have no content.
  const names = fields.length > 0 ? fields.map(({ name }) => name) : [""];
  return (
    <div role="img" aria-label="Example customer card" className={styles.example}>
      <DetailsMiniature inert customer={CUSTOMER} tag={<Tag size="sm" value="Preview" />}>
        <DetailsCard label={categoryLabels.qualification} isOpen withDivider disableTransition>
          {names.map((name) => (
            <MiniatureRow key={name} fieldName={name} isQualification />
          ))}
        </DetailsCard>
        {FOLDED_CARDS.map((label) => (
          <DetailsCard key={label} label={label} isOpen={false} withDivider={label !== FOLDED_CARDS.at(-1)} />
        ))}
      </DetailsMiniature>
    </div>
  );
}

export function QualificationSettingsPage({ reportRequest }: { reportRequest: DashboardRequest }) {
  return (
    <Page
      title="Qualification"
      description="Define what makes a lead qualified, then automate the next steps."
      width="wide"
    >
      <div className={styles.layout}>
        <QualificationFunnel reportRequest={reportRequest} />
        <ExampleCustomerCard />
      </div>
    </Page>
  );
}
