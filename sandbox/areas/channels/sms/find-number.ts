/*
 * Finds one of the workspace's SMS numbers by its id, or fails through `found`.
 */
import { found } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";

export const findSmsNumber = ({ sms }: Workspace, id: string) =>
  found(
    sms.numbers.find(({ phone_number_id }) => phone_number_id === id),
    "Phone number",
  );
