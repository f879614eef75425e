export const HttpStatus = {
  /** No response arrived. */
  Empty: 0,
  BadRequest: 400,
  Unauthorized: 401,
  Forbidden: 403,
  NotFound: 404,
  RequestTimeout: 408,
  Conflict: 409,
  ContentTooLarge: 413,
  UnprocessableEntity: 422,
  TooManyRequests: 429,
  InternalServerError: 500,
  BadGateway: 502,
  ServiceUnavailable: 503,
  GatewayTimeout: 504,
} as const;

/** A gateway has lost the service, which may have done its work by then. */
export const GATEWAY_FAILURES: number[] = [
  HttpStatus.BadGateway,
  HttpStatus.ServiceUnavailable,
  HttpStatus.GatewayTimeout,
];

/** Whether a response with this status, or none at all, leaves open what the service has done. */
export const leavesOpen = (status: number): boolean =>
  status === HttpStatus.Empty || status === HttpStatus.RequestTimeout || status >= HttpStatus.InternalServerError;
