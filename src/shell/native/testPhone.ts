import { installPhone } from '../../../dev/phone/installPhone';
import { vel } from '../../core/root/vel';

// Tests of the native utilities import this file before all others: the client looks for a phone when it loads.
installPhone('android');
vel.native = 'android';
