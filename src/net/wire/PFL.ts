/** The files of the protocol's schema. */
export const PFL = ['protofiles/Code.proto'] as const;
