import { addWords, bringWords, type Texts } from '../base/words.ts'
import english from './en_US.json'

// The texts of the components. The new front end has them in its own catalogs, the others import this file.

addWords(english)
void bringWords(import.meta.glob<Texts>(['./*.json', '!./en_US.json'], { import: 'default' }))
