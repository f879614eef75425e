/*
 * Runs the two steps of creating a team of either kind: the form that is passed in, then a
 * confirmation. One piece of state holds the created team, and whether it is set decides which
 * step shows. The forms report success through `onCreated`, while closing is left to the caller in
 * both steps.
 */
import { type ComponentType, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { noop } from "@/foundation/async/noop";
import { countOf } from "@/foundation/format/numbers";
import { CheckCircle } from "@/icons/lib/CheckCircle";

interface CreatedTeam {
  name: string;
  /**
   * The number of ids picked in the form, so for a chatting team it includes bots.
   */
  teammatesCount: number;
}

export interface NewTeamFormProps {
  onCreated: (team: CreatedTeam) => void;
  onClose: () => void;
}

/** The `FormModal` props of both forms. `onCreated` replaces the form, so it has nothing to do when it is done. */
export const NEW_TEAM_MODAL_PROPS = {
  submitLabel: "Create team",
  submitWhen: "valid",
  closeOnOverlayPress: false,
  onDone: noop,
} as const;

function TeamCreatedView({
  data,
  onCreateAnother,
  onClose,
}: {
  data: CreatedTeam;
  onCreateAnother: () => void;
  onClose: () => void;
}) {
  // Zero is possible, since the ticketing form accepts an empty list. It gets a sentence of its
  // own without a number.
  const count = data.teammatesCount;
  const actions = (
    <>
      <Button size="lg" onClick={onCreateAnother}>
        Create another
      </Button>
      <Button size="lg" kind="primary" onClick={() => onClose()}>
        Done
      </Button>
    </>
  );
  return (
    <ModalPortal>
      <Modal size="small" closeOnOverlayPress={false} onClose={onClose}>
        <ModalActionContent
          title={`${data.name} team created`}
          icon={<Icon source={CheckCircle} size="xxlarge" color={DesignToken.ContentBasicPositive} />}
          actions={actions}
        >
          {count === 0
            ? "You have successfully created a team."
            : `You have successfully created a team with ${countOf(count, "teammate")}.`}
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}

/** A form that creates a team, and then the confirmation from which the next one starts. */
export function NewTeamModal({ form: Form, onClose }: { form: ComponentType<NewTeamFormProps>; onClose: () => void }) {
  const [created, setCreated] = useState<CreatedTeam>();
  if (!created) return <Form onCreated={setCreated} onClose={onClose} />;
  // Clearing the state mounts a new form, as the old one was unmounted when the confirmation took
  // its place. The next team therefore starts with empty fields and a newly read list of existing
  // teams.
  return <TeamCreatedView data={created} onCreateAnother={() => setCreated(undefined)} onClose={onClose} />;
}
