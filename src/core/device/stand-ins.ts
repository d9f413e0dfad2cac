// What stands in for the outside services and for the phone's own on a developer's machine, in one bundle of its own.
export { create_card_entry } from './stand-in-card-entry';
export { open_chat_client } from './stand-in-chat';
export { ask_identity } from './stand-in-identity';
export { stand_in_keychain } from './stand-in-keychain';
export { stand_in_wallet } from './stand-in-wallet';
