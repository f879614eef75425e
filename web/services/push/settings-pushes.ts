/*
 * Applies pushed changes of canned responses and customer properties to the data held for them.
 * Creation and update share a handler, as both put the received item in place, while deletion
 * needs only an ID. Segments are invalidated instead, three seconds after the last call, so a run
 * of calls causes one refresh.
 */
import { debounce } from "es-toolkit";
import { putCannedResponse, removeCannedResponse } from "../configuration/canned-responses/canned-responses.get";
import {
  putCustomerPropertyDefinition,
  removeCustomerPropertyDefinition,
} from "../customer-data/list-customer-property-definitions";
import { segmentDefinitionsQuery } from "../customer-data/segments/segments.list";
import type { RtmPushMessage } from "./push.types";

export const handleCannedResponseChanged = ({
  payload,
}: RtmPushMessage<"canned_response_created" | "canned_response_updated">) => putCannedResponse(payload);

export const handleCannedResponseDeleted = ({ payload }: RtmPushMessage<"canned_response_deleted">) =>
  removeCannedResponse(payload.id);

/**
 * The item sits under `definition` here, whereas a canned response is the payload itself.
 */
export const handleCustomerFieldChanged = ({
  payload,
}: RtmPushMessage<"customer_property_definition_created" | "customer_property_definition_updated">) =>
  putCustomerPropertyDefinition(payload.definition);

/** A teammate's new field joins the rule for qualified leads just after it has been created. No push reports that. */
export const refreshSegmentsSoon = debounce(() => void segmentDefinitionsQuery.invalidate(), 3000);

export const handleCustomerFieldDeleted = ({ payload }: RtmPushMessage<"customer_property_definition_deleted">) =>
  removeCustomerPropertyDefinition(payload.id);
