/** The steps of the recovery, which a browser fetches when somebody has forgotten a password. */
export { AccountRecoveryCreatePassword } from './AccountRecoveryCreatePassword';
export { AccountRecoveryEntryPoint } from './AccountRecoveryEntryPoint';
export { AccountRecoveryPinVerification } from './AccountRecoveryPinVerification';
