import { addWords, bringWords, type Texts } from '../base/words.ts'
import english from './en_US.json'

// What the components say by themselves. The new front end's catalogs have it all; others import this file.

addWords(english)
void bringWords(import.meta.glob<Texts>(['./*.json', '!./en_US.json'], { import: 'default' }))
