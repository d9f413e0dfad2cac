// The stand-ins for outside services and the phone's own, for a developer's machine, in a bundle of their own.
export { create_card_entry } from './stand-in-card-entry';
export { open_chat_client } from './stand-in-chat';
export { ask_identity } from './stand-in-identity';
export { stand_in_keychain } from './stand-in-keychain';
export { stand_in_wallet } from './stand-in-wallet';
