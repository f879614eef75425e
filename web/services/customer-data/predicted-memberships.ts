import { singleton } from "@/foundation/config/singleton";
import type { Customer } from "../agent-chat/customer.types";

/** The service sends no push about a wrong prediction, so each one expires. */
const PREDICTION_LIFETIME = 60_000;

/** The customers whose memberships this client has predicted and the service hasn't confirmed yet, by id. */
export const predictedCustomers = singleton(() => new Map<string, Customer>());

/** On its own, since the first screen's pushes need no more of the predictions. */
export const forgetPredictedMemberships = (id: string): void => void predictedCustomers().delete(id);

export function rememberPrediction(record: Customer): void {
  predictedCustomers().set(record.id, record);
  setTimeout(
    () => predictedCustomers().get(record.id) === record && forgetPredictedMemberships(record.id),
    PREDICTION_LIFETIME,
  );
}
