/*
 * Tells the user how a round of invitations ended. The same result drives the title, the icon and
 * the body, and whether a failure carries a category decides the layout: failures grouped by
 * reason, or successes and failures listed by product. An empty result is valid too, and reads as
 * not sent, with the warning icon and no addresses.
 */
import { groupBy, uniq } from "es-toolkit";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { plural } from "@/foundation/format/numbers";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Product } from "@/services/accounts/products/products";
import styles from "./Invite.module.css";
import {
  getInvitationFailureMessage,
  InvitationFailureCategory,
  type InvitationOutcome,
  type InvitationResult,
} from "./invitations";
import { getProductName } from "./use-invite-teammates-form";

/**
 * One categorized failure is enough to switch the whole summary to the grouping by reason.
 */
const hasCategories = ({ failed }: InvitationResult) => failed.some(({ failureCategory }) => failureCategory);

function getSummaryTitle(result: InvitationResult): string {
  const [failed, sent] = [result.failed.length, result.successful.length];
  // A failure without a category counts as refused here as well. The title says "not confirmed"
  // only if there are failures and all of them are Unanswered, as those invitations may have
  // arrived.
  const isRefused = result.failed.some(
    ({ failureCategory }) => failureCategory !== InvitationFailureCategory.Unanswered,
  );
  const failure = isRefused || result.failed.length === 0 ? "not sent" : "not confirmed";
  // With 2 categorized failures and 3 successes this gives "2 of 5 invitations not sent". Without
  // categories, a single success makes the title say "sent", and the body lists what failed.
  if (sent > 0 && hasCategories(result)) return `${failed} of ${failed + sent} invitations ${failure}`;
  return `${plural(failed + sent, "Invitation", "Invitations")} ${sent > 0 ? "sent" : failure}`;
}

interface InvitationSummaryModalProps {
  result: InvitationResult;
  onInviteMore: () => void;
  onClose: () => void;
}

export function InvitationSummaryModal({ result, onInviteMore, onClose }: InvitationSummaryModalProps) {
  const isCategorized = hasCategories(result);
  // The positive icon needs a success and no categorized failure. Uncategorized failures beside a
  // success don't turn it into a warning.
  const icon =
    result.successful.length > 0 && !isCategorized ? (
      <Icon source={CheckCircle} size="xxlarge" color={DesignToken.ContentBasicPositive} />
    ) : (
      <Icon source={AlertCircle} size="xxlarge" color={DesignToken.ContentBasicWarning} />
    );
  return (
    <ModalPortal>
      <Modal size="small" onClose={onClose}>
        <ModalActionContent
          title={getSummaryTitle(result)}
          icon={icon}
          actions={
            <>
              <Button size="lg" onClick={onInviteMore}>
                Invite more
              </Button>
              <Button size="lg" kind="primary" onClick={() => onClose()}>
                Done
              </Button>
            </>
          }
        >
          <Text as="div" className={styles.summary}>
            {isCategorized ? <FailuresByCategory {...result} /> : <OutcomesByProduct {...result} />}
          </Text>
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}

/**
 * An outcome belongs to an address and a product, so somebody invited to two products occurs
 * twice. Removing duplicates lists and counts that person once, and keeps the list keys unique.
 */
const getAddresses = (outcomes: InvitationOutcome[]) => uniq(outcomes.map(({ email }) => email));
const getProducts = (outcomes: InvitationOutcome[]) => uniq(outcomes.map(({ product }) => product));

function Addresses({ outcomes }: { outcomes: InvitationOutcome[] }) {
  return (
    <ul className={styles.addresses}>
      {getAddresses(outcomes).map((email, at, all) => (
        <li key={email}>{at < all.length - 1 ? `${email},` : email}</li>
      ))}
    </ul>
  );
}

function FailuresByCategory({ successful, failed }: InvitationResult) {
  // Once one failure has a category, those without one are shown as Technical, so that none goes
  // missing from the list.
  const groups = groupBy(failed, ({ failureCategory }) => failureCategory ?? InvitationFailureCategory.Technical);
  // Walking the enum instead of the groups keeps the order of the reasons the same, whichever
  // failure came first.
  const categories = Object.values(InvitationFailureCategory).filter((category) => groups[category]);
  // False only if nothing was sent and there is a single reason, so that the message covers every
  // invitation.
  const demonstrative = successful.length > 0 || categories.length > 1;
  return categories.map((category) => (
    <div key={category}>
      {getInvitationFailureMessage(category, { demonstrative, count: getAddresses(groups[category]).length })}
      <Addresses outcomes={groups[category]} />
    </div>
  ));
}

function OutcomesByProduct({ successful, failed }: InvitationResult) {
  // Products are named as soon as one of them isn't ZideVaz, and then ZideVaz is named along with
  // them. If it is the only one, the sentence goes without a name.
  const joined = getProducts(successful);
  return (
    <>
      {joined.some((product) => product !== Product.ZideVaz) ? (
        <div>
          Your teammates will get email invitations to join: <b>{joined.map(getProductName).join(", ")}</b>
        </div>
      ) : (
        joined.length > 0 && <div>Your teammates will get email invitations to join.</div>
      )}
      {joined.length > 0 && failed.length > 0 && <div>Some invitations couldn't be sent</div>}
      {getProducts(failed).map((product) => (
        <div key={product}>
          <b>{product === Product.ZideVaz ? "Failed to send invite to:" : `Failed to send ${product} invite to:`}</b>
          <Addresses outcomes={failed.filter((outcome) => outcome.product === product)} />
        </div>
      ))}
    </>
  );
}
